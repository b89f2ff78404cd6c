using Brevant.Realtime.FieldBattle;

namespace Brevant.Share.FieldBattle;

/// <summary>The abilities of an object in the battle.</summary>
public sealed class ElementInfomation : Component
{
    public ElementData elementData = new();

    /// <summary>The joint that carries it; empty for none.</summary>
    public string GetAttachName() =>
        elementData.ElementType switch
        {
            Element.ElementType.Wear => elementData.WearData.AttachName,
            Element.ElementType.Weapon => elementData.WeaponData.AttachName,
            _ => "",
        };

    [Serializable]
    public class ElementData
    {
        public string Name = "";
        public Element.ElementType ElementType;
        public WeaponData WeaponData = new();
        public ProjectileData projectileData = new();
        public WearData WearData = new();
    }

    [Serializable]
    public class WeaponData
    {
        public Element.ElementSubType_Weapon ElementSubType;
        public float DropShowScale = 1;

        /// <summary>How often it throws before it is empty.</summary>
        public int AttackCountMax = 6;
        public int AttackValue = 1000;

        /// <summary>Milliseconds.</summary>
        public int AttackIntervalTime = 1000;

        /// <summary>Throws for one press.</summary>
        public int AttackBurst;
        public string AttachName = "";
    }

    [Serializable]
    public class ProjectileData
    {
        /// <summary>Milliseconds.</summary>
        public int LifeTime = 2000;

        /// <summary>Thousandths of a metre a second.</summary>
        public int VelocityFwd;
        public int ShootSe,
            HitSe;

        /// <summary>Numbers of the effects; 0 for none.</summary>
        public int HitEffectObjID,
            HitProjectileObjID;

        /// <summary>The farthest reach; a shot ends at the first obstacle.</summary>
        public int ShootRange = 200;
    }

    [Serializable]
    public class WearData
    {
        public Element.ElementSubType_Wear ElementSubType;
        public float DropShowScale = 1;

        /// <summary>The damage that the object absorbs from each hit while it is worn.</summary>
        public int WearValue;
        public int Hp = 1;
        public string AttachName = "";
    }
}

/// <summary>Tells what the collider on its object does to whom it touches.</summary>
public sealed class ActionCollisionController : Component
{
    public ActionType m_ActionType;
    public float[] m_ActionValues = [];

    public enum ActionType
    {
        None = 0,
        Damage = 1,
        Max = 2,
    }

    public enum ActionValueType_Damage
    {
        DamageValue = 0,
        KnockBackXZ = 1,
        KnockBackY = 2,
        Max = 3,
    }

    public void InitActionDamage(float damage)
    {
        m_ActionType = ActionType.Damage;
        m_ActionValues = [damage, 0, 0];
    }

    public float GetActionValue(int index) => index >= 0 && index < m_ActionValues.Length ? m_ActionValues[index] : 0;
}
