namespace Brevant.Share.Zombie;

/// <summary>Where enemies appear on a stage, and what they can't pass.</summary>
public class StageInfomation : Component
{
    Transform[] m_EnemyPopLocator = [];
    SceneObject m_FloorCollider;
    SceneObject[] m_WallCollider = [];

    public Transform[] EnemyPopLocator => m_EnemyPopLocator;
    public SceneObject FloorCollider => m_FloorCollider;
    public SceneObject[] WallCollider => m_WallCollider;
}

/// <summary>The places of an enemy where bullets hit it.</summary>
public class EnemyInfomation : Component
{
    Transform[] m_BulletLocatorList = [];

    public Transform[] BulletLocatorList => m_BulletLocatorList;
}

/// <summary>Where a gun shoots, and where its counter stands.</summary>
public class GunInfomation : Component
{
    Transform muzzle,
        gun3duiLocator;

    public Transform Muzzle => muzzle;
    public Transform Gun3duiLocator => gun3duiLocator;
}

public enum ItemType
{
    Magazine = 0,
    AidKit = 1,
    Barricade = 2,
    Damage = 3,
    Grenade = 4,
}

/// <summary>Something that lies about, and can be thrown up.</summary>
public class ItemInfomation : Component
{
    const float m_Force = 10,
        Spin = 1.5f;

    ItemType m_Type;
    int m_Id;
    Transform m_BulletLocator;

    public ItemType Type => m_Type;
    public int Id => m_Id;
    public Transform BulletLocator => m_BulletLocator;

    /// <summary>Throws it towards the middle of the stage, more or less hard.</summary>
    public void RandomDirectionThrow()
    {
        if (Object.Get<Body>() is not { } body || Transform.Position == default)
            return;
        var lot = Dice.Random;
        body.Push(-Vector3.Normalize(Transform.Position) * float.Lerp(1, m_Force, lot.NextSingle()), PushKind.Impulse);
        var axis = new Vector3(lot.NextSingle(), lot.NextSingle(), lot.NextSingle());
        body.Twist(Vector3.Normalize(axis) * Spin, PushKind.Impulse);
    }
}
