/*
 * Loads the fighter's equipment, hangs it on his model and updates what he does with it.
 * `CreateEquipment` loads a template, and `Hang` attaches the copy, notes its ID if it is a vest
 * or the bare hands, and adds it hidden to `m_EquipmentObjects`. Other methods find it there by
 * name and switch it on or off. `UpdateActions` drives the bare hands and then the held weapon
 * from the current record.
 */
using Brevant.Realtime.FieldBattle;
using Brevant.Share.FieldBattle;
using Quorix.FutureEx;

namespace Brevant.Live.Service;

// What hangs on him: things to throw with, jackets, and bare hands.
public sealed partial class FieldBattlePlayerController
{
    /// <summary>The thrower that he holds; none for bare hands.</summary>
    public ElementInfomation? Weapon => m_HeldWeapon.Info;

    /// <summary>Called by a tap on the right stick.</summary>
    public void Attack() => m_HeldWeapon.Attack();

    /// <summary>Called by the button in the middle.</summary>
    public void SwitchScope() => m_HeldWeapon.SwitchScope();

    void CreateEquipment(int id)
    {
        var name = FieldBattleDefine.ObjectName(id);
        ResourceManager
            .I.Load<SceneObject>(FieldBattleDefine.EXT_RESOURCE_ROOT + name, name)
            .ManualHandling()
            .ObserveSuccess(template =>
            {
                // The fighter may have been destroyed while the template was loading.
                if (this.Exists())
                    Hang(template.Copy(Object), id);
            });
    }

    void Hang(SceneObject thing, int id)
    {
        // `FindEquipmentObject` searches by this name, so it must hold the padded number.
        thing.Name = FieldBattleDefine.ObjectName(id);
        if (thing.Get<ElementInfomation>() is { } info)
        {
            // The character model must be there before anything with an attach name is hung.
            // Without such a name, or if the bone isn't found, the thing stays directly below the
            // fighter.
            if (
                info.GetAttachName() is { Length: > 0 } joint
                && FieldBattleUtil.FindTransform(m_gobjCharacterModel!.Transform, joint) is { } bone
            )
            {
                thing.SetParent(bone.Object, keepWorldPlace: false);
                // The prefab's own place is cleared, so that the thing sits exactly on the bone.
                thing.Transform.LocalScale = Vector3.One;
                thing.Transform.LocalPosition = default;
                thing.Transform.LocalRotation = Quaternion.Identity;
            }
            if (
                info.elementData is
                {
                    ElementType: Element.ElementType.Wear,
                    WearData.ElementSubType: Element.ElementSubType_Wear.BulletproofVest
                }
            )
                m_EquipmentObjectID_BulletproofVest = id;
            else if (
                info.elementData is
                {
                    ElementType: Element.ElementType.Weapon,
                    WeaponData.ElementSubType: Element.ElementSubType_Weapon.None
                }
            )
                m_EquipmentObjectID_DefaultWeapon = id;
        }
        // Physics must not pull the thing off the hand, so its body only follows its parent.
        thing.Get<Body>()?.IsKinematic = true;
        thing.Find("GripCollider")?.ActiveSelf = false;
        // Everything starts hidden, until `SetActiveEquipment` or an update shows it.
        thing.ActiveSelf = false;
        m_EquipmentObjects.Add(thing);
    }

    /// <summary>
    /// Returns null for an ID that hasn't finished loading, and `SetActiveEquipment` then does
    /// nothing.
    /// </summary>
    internal SceneObject? FindEquipmentObject(int id) =>
        m_EquipmentObjects.Find(thing => thing.Name.Contains(FieldBattleDefine.ObjectName(id)));

    void SetActiveEquipment(int id, bool active) => FindEquipmentObject(id)?.ActiveSelf = active;

    internal void SetActiveDefaultWeapon(bool active) => SetActiveEquipment(m_EquipmentObjectID_DefaultWeapon, active);

    /// <summary>A fighter with bare hands pushes.</summary>
    void UpdateActionDefaultWeapon()
    {
        if (FindEquipmentObject(m_EquipmentObjectID_DefaultWeapon) is not { } hands || Record is not { } record)
            return;
        // Equip type 0 means that no weapon is held. Without action parameters he doesn't count as
        // bare-handed, and the hands are hidden.
        var isBare = record.ActionParams is { } now && now[(int)Player.ActionParamsType.Action1_EquipType] == 0;
        hands.ActiveSelf = isBare && !IsDead();
        if (!hands.ActiveSelf)
            return;
        // Layer 3 is the fourth, so the count is checked before it is read. During a blend into or
        // out of the push, the colliders stay off.
        var isPushing =
            m_Animator is { LayerCount: > 3 }
            && m_Animator.Current(3).Is("Action1_NoWeapon")
            && !m_Animator.IsInTransition(3);
        // The search must include inactive objects, or colliders switched off in an earlier frame
        // would never be found and switched on again.
        foreach (var push in hands.GetAllInChildren<ActionCollisionController>(inactiveToo: true))
            push.Object.ActiveSelf = isPushing;
    }

    void UpdateActions()
    {
        if (Record is not { } record)
            return;
        // Reset before the check for death, so that a dead fighter doesn't keep the action of an
        // earlier frame.
        m_Animator?.SetInt("Action", 0);
        if (IsDead())
            return;
        UpdateActionDefaultWeapon();
        m_HeldWeapon.Update(record);
    }
}
