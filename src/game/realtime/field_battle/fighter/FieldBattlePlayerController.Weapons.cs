/*
 * Arms the fighter and carries out his throws. CreateEquipment loads the things he may carry and
 * Hang stores them hidden in m_EquipmentObjects; TakeWeapon later shows one of them and fills the
 * m_equipment1 fields, and DetachEquipmentObject clears them again. Attack only raises a count of
 * pending throws in the shared record. UpdateActions, run by OnFrame, works that count off one
 * throw at a time, as the wait timer allows, and Throw makes the projectile and the muzzle flash.
 * Projectiles load asynchronously, so their callbacks check again what may have changed meanwhile.
 */
using Brevant.Live.Service.FieldBattle;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Brevant.Share.FieldBattle;
using Quorix.FutureEx;

namespace Brevant.Live.Service;

// What he carries, and how he throws with it.
public sealed partial class FieldBattlePlayerController
{
    /// <summary>
    /// Times are in seconds. NormalWait is the pause between pushes with bare hands, and
    /// DetachEquipmentObject goes back to it.
    /// </summary>
    const float NormalWait = 1,
        MuzzleFlashTime = 2,
        SpentTime = 1,
        ScopeFov = 20;

    /// Throws are counted, so that others see each.
    const int MostNumber = 100;

    /// <summary>
    /// Null means bare hands. TakeWeapon sets this field together with the three below, and
    /// DetachEquipmentObject clears all four together.
    /// </summary>
    SceneObject? m_equipment1;
    Element? m_equipment1_Element;
    ElementInfomation? m_equipment1_ElementInfo;
    Transform? m_equipment1_ActionTrns;
    /// <summary>
    /// The timer starts at WaitTime with each throw and runs down to 0; the next throw has to wait
    /// for that. Their quotient fills the reload gauge.
    /// </summary>
    float m_controllParamAction1_WaitTime = NormalWait,
        m_controllParamAction1_WaitTimer;
    /// <summary>
    /// Throws that one tap asks for, at least 1. It keeps its value when the weapon goes, as Attack
    /// doesn't read it for bare hands.
    /// </summary>
    int m_controllParamAction1_Burst = 1;

    /// The thrower that he holds; none for bare hands.
    public ElementInfomation? Weapon => m_equipment1_ElementInfo;

    /// <summary>
    /// The thing joins m_EquipmentObjects only when its load succeeds, so until then
    /// FindEquipmentObject gives null for this id and callers must bear that.
    /// </summary>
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
        thing.Name = FieldBattleDefine.ObjectName(id);
        if (thing.Get<ElementInfomation>() is { } info)
        {
            // A thing that names a joint moves from the fighter's root to that bone and follows
            // the animation. With no name, or no such bone in the model, it stays at the root.
            if (
                info.GetAttachName() is { Length: > 0 } joint
                && FieldBattleUtil.FindTransform(m_gobjCharacterModel!.Transform, joint) is { } bone
            )
            {
                // Place and turn are reset, so that the thing sits exactly on the joint whatever
                // its template held.
                thing.SetParent(bone.Object, keepWorldPlace: false);
                thing.Transform.LocalScale = Vector3.One;
                thing.Transform.LocalPosition = default;
                thing.Transform.LocalRotation = Quaternion.Identity;
            }
            // A vest, or a weapon of subtype None, replaces the preset id with its own. Other wear
            // leaves the vest's id as it was.
            if (info.elementData is { ElementType: Element.ElementType.Wear } wear)
                m_EquipmentObjectID_BulletproofVest =
                    wear.WearData.ElementSubType == Element.ElementSubType_Wear.BulletproofVest
                        ? id
                        : m_EquipmentObjectID_BulletproofVest;
            else if (
                info.elementData is
                {
                    ElementType: Element.ElementType.Weapon,
                    WeaponData.ElementSubType: Element.ElementSubType_Weapon.None
                }
            )
                m_EquipmentObjectID_DefaultWeapon = id;
        }
        // A kinematic body is not moved by forces or gravity, so the thing stays on its bone.
        thing.Get<Body>()?.IsKinematic = true;
        thing.Find("GripCollider")?.ActiveSelf = false;
        // It stays hidden until TakeWeapon, SetActiveEquipment or UpdateActionDefaultWeapon shows
        // it.
        thing.ActiveSelf = false;
        m_EquipmentObjects.Add(thing);
    }

    /// <summary>
    /// Takes the first thing whose name contains the object name of the id, so a name that is part
    /// of another could match both. Null if none is loaded.
    /// </summary>
    SceneObject? FindEquipmentObject(int id) =>
        m_EquipmentObjects.Find(thing => thing.Name.Contains(FieldBattleDefine.ObjectName(id)));

    void SetActiveEquipment(int id, bool active) => FindEquipmentObject(id)?.ActiveSelf = active;

    /// A fighter with bare hands pushes.
    void UpdateActionDefaultWeapon()
    {
        // The hands may still be loading when SetupPlayerCommon calls this; UpdateActions repeats
        // it on later frames.
        if (FindEquipmentObject(m_EquipmentObjectID_DefaultWeapon) is not { } hands || Record is not { } record)
            return;
        // Equip type 0 is what Hold(0, 0) writes when a weapon is dropped.
        var isBare = record.ActionParams is { } now && now[(int)Player.ActionParamsType.Action1_EquipType] == 0;
        hands.ActiveSelf = isBare && !IsDead();
        if (!hands.ActiveSelf)
            return;
        // Layer 3 exists only if there are at least four. The push counts while its state plays
        // outright, not while it blends in or out.
        var isPushing =
            m_Animator is { LayerCount: > 3 }
            && m_Animator.Current(3).Is("Action1_NoWeapon")
            && !m_Animator.IsInTransition(3);
        // Inactive children are included because this loop itself switches them off; otherwise it
        // could not find them again.
        foreach (var push in hands.GetAllInChildren<ActionCollisionController>(inactiveToo: true))
            push.Object.ActiveSelf = isPushing;
    }

    /// Called by a tap on the right stick.
    public void Attack()
    {
        if (IsDead() || Record is not { } record)
            return;
        // A reference into the record's array, so the assignment below changes the record itself.
        // UpdateActions takes the throws from there.
        ref var pending = ref record.ActionParams[(int)Player.ActionParamsType.Action1];
        // Taps don't pile up beyond one burst. With a burst of 3, a tap at 0 pending gives 3, and
        // a tap at 2 pending gives 5, cut to 3. With bare hands it is one push.
        pending =
            m_equipment1 == null
                ? 1
                : Math.Clamp(pending + m_controllParamAction1_Burst, 1, m_controllParamAction1_Burst);
    }

    void UpdateActions()
    {
        if (Record is not { } record)
            return;
        // Back to 0 on each frame, and 1 only on the frame of a throw, so the animator gets a
        // short pulse per throw. It comes before the check for death, so that a dead fighter
        // doesn't go on throwing.
        m_Animator?.SetInt("Action", 0);
        if (IsDead())
            return;
        UpdateActionDefaultWeapon();
        // Held at 0, as a negative rest would give the gauge a negative rate.
        m_controllParamAction1_WaitTimer = MathF.Max(0, m_controllParamAction1_WaitTimer - Clock.Delta);
        // The muzzle is turned to the aim marker before Throw reads its rotation as the direction
        // of flight.
        if (m_equipment1_ActionTrns.Exists())
            m_equipment1_ActionTrns.LookAt(m_goActionTargetSight.Transform.Position, Transform.Up);
        var actions = record.ActionParams;
        if (actions[(int)Player.ActionParamsType.Action1] > 0 && m_controllParamAction1_WaitTimer <= 0)
        {
            // One throw per pass; the rest of a burst waits for the timer. With a burst of 3 and a
            // wait of 0.5 s, the throws come about 0.5 s apart.
            actions[(int)Player.ActionParamsType.Action1]--;
            ref var number = ref actions[(int)Player.ActionParamsType.Action1_LastNumber];
            // Runs from 0 to 99 and then starts over, so a reader must look for a changed number,
            // not for a greater one.
            number = (number + 1) % MostNumber;
            m_controllParamAction1_WaitTimer = m_controllParamAction1_WaitTime;
            m_Animator?.SetInt("Action", 1);
            // With bare hands Throw returns at once, and the push consists of the animation and
            // the colliders that UpdateActionDefaultWeapon switches on.
            Throw(record);
        }
        // A weapon with an interval of 0 would divide by zero here. Otherwise the gauge falls from
        // 1 to 0: 0.25 s left of 0.5 s gives 0.5.
        if (m_controllParamAction1_WaitTime > 0)
            m_Dispatcher?.Dispatch(
                UIFieldBattle_InGameScreen_PlayerActionTargetSight.Event.SetReloadGaugeRate,
                m_controllParamAction1_WaitTimer / m_controllParamAction1_WaitTime
            );
    }

    void Throw(FieldBattleSyncPlayerInfo record)
    {
        // Needs a held weapon with rounds left and a muzzle to throw from. The Hp of the weapon's
        // record counts its rounds.
        if (
            m_equipment1_Element?.SyncData is not { Hp: > 0 } held
            || m_equipment1_ElementInfo is not { } info
            || m_equipment1_ActionTrns is not { } muzzle
        )
            return;
        // Read now, since the projectile is made later, when hand and muzzle may have moved on.
        var (position, rotation) = (muzzle.Position, muzzle.Rotation);
        CreateProjectile(held.ElementModelID, position, rotation, info.elementData.WeaponData.AttackValue, () =>
        {
            // The round is spent only once the projectile is there, so a failed load costs
            // nothing.
            held.Hp--;
            m_Dispatcher?.Dispatch(UiGamepadTpsVertical.Event.SetRightActionInfo, $"{held.Hp}");
            // The fighter may have taken another weapon while this projectile loaded; an old one
            // that runs empty must not make him drop the new one.
            if (held.Hp < 1 && m_equipment1_Element?.SyncData == held)
                DetachEquipmentObject();
        });
        CreateMuzzleEffect(held.ElementModelID, position, info.Transform.Rotation, record.BattleSide);
    }

    /// <summary>
    /// Serves for throws and also for the projectile that a hit sets off. `done` runs last, and not
    /// at all if the load fails, the fighter or his record is gone, or the projectile has no body
    /// with its ElementInfomation.
    /// </summary>
    void CreateProjectile(int id, Vector3 position, Quaternion rotation, float attack, Action? done) =>
        GameSync
            .Loader!.Create(FieldBattleDefine.ObjectName(id, "_Projectile"), null, position, rotation)
            .ObserveSuccess(shared =>
            {
                var body = shared.Object.GetInChildren<Body>();
                if (!this.Exists() || body?.Object.Get<ElementInfomation>() is not { } info || Record is not { } record)
                    return;
                var data = info.elementData.projectileData;
                PlaySe(data.ShootSe);
                // The flight sits on the body, while Root is the shared object around it, which
                // OnHitProjectile destroys as a whole.
                var flight = body.Object.Add<FieldBattleObjectBase>();
                flight.Root = shared.Object;
                flight.Owner = Object;
                flight.BattleSide = record.BattleSide;
                flight.ParamAttackValue = attack;
                // The data hold thousandths: a LifeTime of 1500 becomes 1.5.
                flight.SetLifeTime(data.LifeTime / 1000f);
                flight.ParamAddLocalPosition.Z += data.VelocityFwd / 1000f;
                var thing = body.Transform;
                // Stretched along its flight as far as the first obstacle, so that a long
                // projectile doesn't reach through a wall.
                thing.LocalScale = thing.LocalScale with { Z = RangeOf(thing, data.ShootRange) };
                flight.actionOnCollisionEnter = collision =>
                    OnHitProjectile(flight, data, collision.Contacts[0].Point, collision.Other, attack);
                if (shared.Object.GetInChildren<Element>() is { } element)
                {
                    var said = element.CreateSyncData();
                    // RangeOf compares this identifier, so a fighter's own projectiles don't
                    // shorten his later ones.
                    said.PlayerRealtimeIdentifier = m_syncPlayer!.Identifier;
                    said.ElementName = info.elementData.Name;
                    said.ElementModelID = id;
                    said.BattleSide = record.BattleSide;
                    said.ElementType = (int)Element.ElementType.Projectile;
                    // The record takes whole numbers, so 12.7 is passed on as 12, while the flight
                    // here keeps the exact value.
                    said.ActionParams = [(int)attack];
                    element.Bind(m_Dispatcher!);
                }
                done?.Invoke();
            });

    /// How far it is to the first obstacle, at most `range`. What is the fighter's own is none.
    float RangeOf(Transform from, float range)
    {
        var hits = new List<Hit>();
        Physics.Ray(from.Position, from.Forward, hits, range, triggersToo: false);
        // The range shrinks with each nearer hit, so the order of the hits doesn't matter. From
        // 10, hits at 7, 4 and 9 leave 4. A wall without an Element gives null as its identifier
        // and so counts as an obstacle.
        foreach (var hit in hits)
            if (
                hit.Distance <= range
                && hit.Collider.Body?.Object.Get<Element>()?.SyncData?.PlayerRealtimeIdentifier
                    != m_syncPlayer!.Identifier
                && hit.Collider.Owner != Object
            )
                range = hit.Distance;
        return range;
    }

    /// A projectile hits once, at the first thing that it meets.
    void OnHitProjectile(
        FieldBattleObjectBase flight,
        ElementInfomation.ProjectileData data,
        Vector3 point,
        Collider other,
        float attack
    )
    {
        // Triggers and the fighter himself don't use up the one hit; the projectile flies on.
        if (other.IsTrigger || other.Owner == Object)
            return;
        // Cleared first, so that further contacts in the time before Root is destroyed do no
        // second hit.
        flight.actionOnCollisionEnter = null;
        flight.ParamAddLocalPosition = default;
        PlaySe(data.HitSe);
        if (data.HitEffectObjID > 0)
            Effect
                .PlayOnLoaded(Effect.Param.Alive(FieldBattleDefine.ObjectName(data.HitEffectObjID, "_HitEffect")))
                .ObserveSuccess(effect => effect.Object.Transform.Place(point, Quaternion.Identity));
        // The new projectile takes the same path and carries the same attack, but costs no round,
        // as `done` is null.
        if (data.HitProjectileObjID > 0)
            CreateProjectile(data.HitProjectileObjID, point, Quaternion.Identity, attack, null);
        flight.SetLifeTime(-1);
        flight.Root!.Destroy(SpentTime);
    }

    static void PlaySe(int id)
    {
        // An id of 0 or less means that there is no sound.
        if (id > 0)
            GameSync.SoundPlayer?.PlaySe(id, 1, 1);
    }

    void CreateMuzzleEffect(int id, Vector3 position, Quaternion rotation, int side)
    {
        var name = FieldBattleDefine.ObjectName(id, "_Muzzle");
        // A muzzle flash is optional; for a weapon without one nothing is loaded.
        if (!ResourceManager.I.IsListed(FieldBattleDefine.EXT_RESOURCE_ROOT + name))
            return;
        ResourceManager
            .I.Load<SceneObject>(FieldBattleDefine.EXT_RESOURCE_ROOT + name, name)
            .ManualHandling()
            .ObserveSuccess(template =>
            {
                var flash = template.Copy(position, rotation);
                var life = flash.GetOrAdd<FieldBattleObjectBase>();
                life.Root = flash;
                life.Owner = Object;
                life.BattleSide = side;
                life.SetLifeTime(MuzzleFlashTime);
            });
    }

    /// The fighter picks the weapon up from the ground; what he held is gone.
    void TakeWeapon(FieldBattleSyncElementInfo found)
    {
        // Must come first: it clears the fields that are filled below, and shows the bare hands of
        // a living fighter, which the next line hides again.
        DetachEquipmentObject();
        SetActiveEquipment(m_EquipmentObjectID_DefaultWeapon, false);
        // Without such a thing he stays bare-handed. The equip type is 0 by now, so
        // UpdateActionDefaultWeapon brings the hands back.
        if (FindEquipmentObject(found.ElementModelID) is not { } thing)
            return;
        thing.ActiveSelf = true;
        m_equipment1 = thing;
        m_equipment1_ActionTrns = FieldBattleUtil.FindTransform(thing.Transform, "MuzzleLoc");
        m_equipment1_Element = thing.Get<Element>();
        m_equipment1_ElementInfo = thing.Get<ElementInfomation>();
        if (m_equipment1_Element == null || m_equipment1_ElementInfo?.elementData.WeaponData is not { } weapon)
            return;
        // The record of the thing on the ground becomes that of the weapon in his hand; Throw
        // counts its rounds down in there.
        m_equipment1_Element.SyncData = found;
        found.Hp = weapon.AttackCountMax;
        m_controllParamAction1_WaitTime = weapon.AttackIntervalTime / 1000f;
        // A burst of 0 would make Math.Clamp in Attack throw, as its upper bound would lie below
        // 1.
        m_controllParamAction1_Burst = Math.Max(1, weapon.AttackBurst);
        Hold(found.ElementModelID, (int)weapon.ElementSubType);
        m_Dispatcher!.Dispatch(UiGamepadTpsVertical.Event.SetRightActionInfo, $"{found.Hp}");
        m_Dispatcher.Dispatch(UiGamepadTpsVertical.Event.RightActionInfo_SetActive, true);
        // The scope button is for sniper rifles alone; with other weapons it stays hidden, as
        // DetachEquipmentObject left it.
        if (weapon.ElementSubType != Element.ElementSubType_Weapon.SniperRifle)
            return;
        m_Dispatcher.Dispatch(
            UiGamepadTpsVertical.Event.BtnMidRight1_SelectImage,
            (int)UiGamepadTpsVertical.SpriteType.Btn_Snipe
        );
        m_Dispatcher.Dispatch(UIFieldBattle_InGameScreen_PlayerActionTargetSight.Event.SelectSightType, 0);
        m_Dispatcher.Dispatch(UiGamepadTpsVertical.Event.BtnMidRight1_SetActive, true);
    }

    /// <summary>
    /// Keeps record and animator in step about what is held. An id and kind of 0 stand for bare
    /// hands.
    /// </summary>
    void Hold(int id, int kind)
    {
        if (Record?.ActionParams is { } actions)
            (
                actions[(int)Player.ActionParamsType.Action1_EquipObjectID],
                actions[(int)Player.ActionParamsType.Action1_EquipType]
            ) = (id, kind);
        m_Animator?.SetInt("Equip1", kind);
    }

    void DetachEquipmentObject()
    {
        m_equipment1?.ActiveSelf = false;
        Hold(0, 0);
        // Throws still pending from the weapon must not go on as pushes.
        Record?.ActionParams?[(int)Player.ActionParamsType.Action1] = 0;
        m_equipment1 = null;
        m_equipment1_Element = null;
        m_equipment1_ElementInfo = null;
        m_equipment1_ActionTrns = null;
        m_controllParamAction1_WaitTimer = 0;
        m_controllParamAction1_WaitTime = NormalWait;
        m_Dispatcher!.Dispatch(UiGamepadTpsVertical.Event.RightActionInfo_SetActive, false);
        m_Dispatcher.Dispatch(UIFieldBattle_InGameScreen_PlayerActionTargetSight.Event.SetReloadGaugeRate, 0f);
        m_Dispatcher.Dispatch(UiGamepadTpsVertical.Event.BtnMidRight1_SetActive, false);
        // The camera may be following the muzzle of the weapon that goes, so it has to be let go
        // here.
        UseScope(false);
        m_Dispatcher.Dispatch(UiGamepadTpsVertical.Event.SetRightActionInfo, "");
        // A dead fighter gets no hands to push with.
        if (!IsDead())
            SetActiveEquipment(m_EquipmentObjectID_DefaultWeapon, true);
    }

    /// Called by the button in the middle.
    public void SwitchScope() => UseScope(PlayerCamera?.IsCameraOverrideTransform() == false);

    void UseScope(bool isOn)
    {
        // A fighter without a camera has no scope. SwitchScope then passes false and ends here.
        if (PlayerCamera == null)
            return;
        m_Dispatcher!.Dispatch(
            UiGamepadTpsVertical.Event.BtnMidRight1_SelectImage,
            (int)(isOn ? UiGamepadTpsVertical.SpriteType.Btn_Return : UiGamepadTpsVertical.SpriteType.Btn_Snipe)
        );
        m_Dispatcher.Dispatch(UIFieldBattle_InGameScreen_PlayerActionTargetSight.Event.SelectSightType, isOn ? 1 : 0);
        // With the scope on, the camera takes its place from the muzzle; null gives it back its
        // own.
        PlayerCamera.SetCameraOverrideTransform(isOn ? m_equipment1_ActionTrns : null);
        if (isOn)
            PlayerCamera.SetFov(ScopeFov, false);
        else
            PlayerCamera.SetFovDefault(true);
    }
}
