/*
 * Lets a fighter pick up a weapon, throw with it and lose it once it is spent. TakeWeapon fills
 * the equipment fields and DetachEquipmentObject empties them. Attack only notes pending throws in
 * the player's record; Update works them off one at a time, as the wait timer allows, and calls
 * Throw. The projectile loads asynchronously, so ammunition goes down, and an empty weapon is
 * dropped, in a callback once the projectile is set up. The pad and the sight on the screen learn
 * of changes through the dispatcher.
 */
using Brevant.Live.Service.FieldBattle;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Brevant.Share.FieldBattle;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The weapon in a fighter's hand, and the throw with it.</summary>
internal sealed class FighterWeapon(FieldBattlePlayerController fighter)
{
    const float NormalWait = 1,
        MuzzleFlashTime = 2,
        SpentTime = 1,
        ScopeFov = 20;

    /// <summary>Throws are counted, so that others see each.</summary>
    const int MostNumber = 100;

    /// <summary>
    /// These fields are filled together and emptied together. The ones below can be null while this
    /// one is set, if the object lacks a part, so Throw checks them itself.
    /// </summary>
    SceneObject? m_equipment1;
    Element? m_equipment1_Element;
    ElementInfomation? m_equipment1_ElementInfo;
    Transform? m_equipment1_ActionTrns;
    /// <summary>
    /// The pause between two throws, and what is left of it. Update counts the rest down and stops
    /// at 0.
    /// </summary>
    float m_controllParamAction1_WaitTime = NormalWait,
        m_controllParamAction1_WaitTimer;
    int m_controllParamAction1_Burst = 1;

    /// <summary>Null when the fighter holds no weapon.</summary>
    public ElementInfomation? Info => m_equipment1_ElementInfo;

    IDispatcher Dispatcher => fighter.Dispatcher;

    /// <summary>
    /// Only asks for throws; Update makes them. The ref below writes into the record itself, where
    /// Update finds the request.
    /// </summary>
    public void Attack()
    {
        if (fighter.IsDead() || fighter.Record is not { } record)
            return;
        ref var pending = ref record.ActionParams[(int)Player.ActionParamsType.Action1];
        // A new press fills the burst up instead of adding to it: with a burst of 3, 0 pending
        // becomes 3, and 2 pending becomes 5, cut to 3. Without a weapon it is a single one.
        pending = m_equipment1 is null
            ? 1
            : Math.Clamp(pending + m_controllParamAction1_Burst, 1, m_controllParamAction1_Burst);
    }

    /// <summary>Called in each frame of a fighter who lives.</summary>
    public void Update(FieldBattleSyncPlayerInfo record)
    {
        m_controllParamAction1_WaitTimer = MathF.Max(0, m_controllParamAction1_WaitTimer - Clock.Delta);
        if (m_equipment1_ActionTrns.Exists())
            m_equipment1_ActionTrns.LookAt(fighter.AimPoint.Position, fighter.Transform.Up);
        var actions = record.ActionParams;
        // At most one throw leaves in a frame; the rest of a burst waits for the timer.
        if (actions[(int)Player.ActionParamsType.Action1] > 0 && m_controllParamAction1_WaitTimer <= 0)
        {
            actions[(int)Player.ActionParamsType.Action1]--;
            ref var number = ref actions[(int)Player.ActionParamsType.Action1_LastNumber];
            // Runs up to 99 and then starts again at 0, so a reader must look for a changed
            // number, not for a larger one.
            number = (number + 1) % MostNumber;
            m_controllParamAction1_WaitTimer = m_controllParamAction1_WaitTime;
            fighter.Animator?.SetInt("Action", 1);
            // Without a weapon this returns at once, but the motion, the count and the wait have
            // already begun.
            Throw(record);
        }
        // The gauge shows 1 right after a throw and 0 when the next may follow. An interval of 0
        // is left out, as it would divide by zero.
        if (m_controllParamAction1_WaitTime > 0)
            Dispatcher.Dispatch(
                UIFieldBattle_InGameScreen_PlayerActionTargetSight.Event.SetReloadGaugeRate,
                m_controllParamAction1_WaitTimer / m_controllParamAction1_WaitTime
            );
    }

    void Throw(FieldBattleSyncPlayerInfo record)
    {
        if (
            m_equipment1_Element?.SyncData is not { Hp: > 0 } held
            || m_equipment1_ElementInfo is not { } info
            || m_equipment1_ActionTrns is not { } muzzle
        )
            return;
        var (position, rotation) = (muzzle.Position, muzzle.Rotation);
        // The ammunition is paid in the callback, so a projectile that doesn't load costs nothing.
        CreateProjectile(held.ElementModelID, position, rotation, info.elementData.WeaponData.AttackValue, () =>
        {
            held.Hp--;
            Dispatcher.Dispatch(UiGamepadTpsVertical.Event.SetRightActionInfo, $"{held.Hp}");
            // The fighter may hold another weapon by the time the load ends; the spent one must
            // not take that away.
            if (held.Hp < 1 && m_equipment1_Element?.SyncData == held)
                DetachEquipmentObject();
        });
        CreateMuzzleEffect(held.ElementModelID, position, info.Transform.Rotation, record.BattleSide);
    }

    void CreateProjectile(int id, Vector3 position, Quaternion rotation, float attack, Action? done) =>
        GameSync
            .Loader!.Create(FieldBattleDefine.ObjectName(id, "_Projectile"), null, position, rotation)
            .ObserveSuccess(shared =>
            {
                var body = shared.Object.GetInChildren<Body>();
                // The fighter may have gone during the load. Leaving here also skips `done`, so no
                // ammunition is used.
                if (
                    !fighter.Exists()
                    || body?.Object.Get<ElementInfomation>() is not { } info
                    || fighter.Record is not { } record
                )
                    return;
                var data = info.elementData.projectileData;
                PlaySe(data.ShootSe);
                var flight = body.Object.Add<FieldBattleObjectBase>();
                flight.Root = shared.Object;
                flight.Owner = fighter.Object;
                flight.BattleSide = record.BattleSide;
                flight.ParamAttackValue = attack;
                flight.SetLifeTime(data.LifeTime / 1000f);
                flight.ParamAddLocalPosition.Z += data.VelocityFwd / 1000f;
                var thing = body.Transform;
                // Stretches the body along its forward axis, but no further than the first
                // obstacle.
                thing.LocalScale = thing.LocalScale with { Z = RangeOf(thing, data.ShootRange) };
                flight.actionOnCollisionEnter = collision =>
                    OnHitProjectile(flight, data, collision.Contacts[0].Point, collision.Other, attack);
                if (shared.Object.GetInChildren<Element>() is { } element)
                {
                    // FighterFlights relies on this data: it looks for the type Projectile, and
                    // begins a new ball's path at the player named here. The attack loses its
                    // fraction: 12.7 is stored as 12.
                    var said = element.CreateSyncData();
                    said.PlayerRealtimeIdentifier = fighter.SyncPlayer!.Identifier;
                    said.ElementName = info.elementData.Name;
                    said.ElementModelID = id;
                    said.BattleSide = record.BattleSide;
                    said.ElementType = (int)Element.ElementType.Projectile;
                    said.ActionParams = [(int)attack];
                    element.Bind(Dispatcher);
                }
                done?.Invoke();
            });

    /// <summary>How far it is to the first obstacle, at most `range`. What is the fighter's own is none.</summary>
    float RangeOf(Transform from, float range)
    {
        var hits = new List<Hit>();
        Physics.Ray(from.Position, from.Forward, hits, range, triggersToo: false);
        // Each nearer hit shortens the range, so the hits may come in any order: from 50, hits at
        // 30, 12 and 20 leave 12. A collider without synced data counts as an obstacle too, unless
        // the fighter owns it.
        foreach (var hit in hits)
            if (
                hit.Distance <= range
                && hit.Collider.Body?.Object.Get<Element>()?.SyncData?.PlayerRealtimeIdentifier
                    != fighter.SyncPlayer!.Identifier
                && hit.Collider.Owner != fighter.Object
            )
                range = hit.Distance;
        return range;
    }

    /// <summary>A projectile hits once, at the first thing that it meets.</summary>
    void OnHitProjectile(
        FieldBattleObjectBase flight,
        ElementInfomation.ProjectileData data,
        Vector3 point,
        Collider other,
        float attack
    )
    {
        // Leaves before the handler is removed, so touching a trigger or the thrower doesn't use
        // up the one hit.
        if (other.IsTrigger || other.Owner == fighter.Object)
            return;
        flight.actionOnCollisionEnter = null;
        flight.ParamAddLocalPosition = default;
        PlaySe(data.HitSe);
        if (data.HitEffectObjID > 0)
            Effect
                .PlayOnLoaded(Effect.Param.Alive(FieldBattleDefine.ObjectName(data.HitEffectObjID, "_HitEffect")))
                .ObserveSuccess(effect => effect.Object.Transform.Place(point, Quaternion.Identity));
        // The follow-up starts at the point of impact with the same attack. It gets no callback,
        // because the first throw has already paid the ammunition.
        if (data.HitProjectileObjID > 0)
            CreateProjectile(data.HitProjectileObjID, point, Quaternion.Identity, attack, null);
        flight.SetLifeTime(-1);
        flight.Root!.Destroy(SpentTime);
    }

    static void PlaySe(int id)
    {
        if (id > 0)
            GameSync.SoundPlayer?.PlaySe(id, 1, 1);
    }

    void CreateMuzzleEffect(int id, Vector3 position, Quaternion rotation, int side)
    {
        var name = FieldBattleDefine.ObjectName(id, "_Muzzle");
        // A weapon without a listed flash is left without one, and no load is tried.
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
                life.Owner = fighter.Object;
                life.BattleSide = side;
                life.SetLifeTime(MuzzleFlashTime);
            });
    }

    /// <summary>The fighter picks the weapon up from the ground; what he held is gone.</summary>
    public void TakeWeapon(FieldBattleSyncElementInfo found)
    {
        // Must come first: it clears the old state and can show the default weapon again, which
        // the next line hides.
        DetachEquipmentObject();
        fighter.SetActiveDefaultWeapon(false);
        if (fighter.FindEquipmentObject(found.ElementModelID) is not { } thing)
            return;
        thing.ActiveSelf = true;
        m_equipment1 = thing;
        m_equipment1_ActionTrns = FieldBattleUtil.FindTransform(thing.Transform, "MuzzleLoc");
        m_equipment1_Element = thing.Get<Element>();
        m_equipment1_ElementInfo = thing.Get<ElementInfomation>();
        if (m_equipment1_Element is null || m_equipment1_ElementInfo?.elementData.WeaponData is not { } weapon)
            return;
        m_equipment1_Element.SyncData = found;
        // A weapon is full when picked up, whatever the found data said before.
        found.Hp = weapon.AttackCountMax;
        m_controllParamAction1_WaitTime = weapon.AttackIntervalTime / 1000f;
        // Attack uses this as the upper bound of a clamp that starts at 1, and Math.Clamp throws
        // if the upper bound is smaller.
        m_controllParamAction1_Burst = Math.Max(1, weapon.AttackBurst);
        Hold(found.ElementModelID, (int)weapon.ElementSubType);
        Dispatcher.Dispatch(UiGamepadTpsVertical.Event.SetRightActionInfo, $"{found.Hp}");
        Dispatcher.Dispatch(UiGamepadTpsVertical.Event.RightActionInfo_SetActive, true);
        if (weapon.ElementSubType != Element.ElementSubType_Weapon.SniperRifle)
            return;
        Dispatcher.Dispatch(
            UiGamepadTpsVertical.Event.BtnMidRight1_SelectImage,
            (int)UiGamepadTpsVertical.SpriteType.Btn_Snipe
        );
        Dispatcher.Dispatch(UIFieldBattle_InGameScreen_PlayerActionTargetSight.Event.SelectSightType, 0);
        Dispatcher.Dispatch(UiGamepadTpsVertical.Event.BtnMidRight1_SetActive, true);
    }

    /// <summary>
    /// An id and kind of 0 mean an empty hand. The animator is told even when there is no record.
    /// </summary>
    void Hold(int id, int kind)
    {
        if (fighter.Record?.ActionParams is { } actions)
            (
                actions[(int)Player.ActionParamsType.Action1_EquipObjectID],
                actions[(int)Player.ActionParamsType.Action1_EquipType]
            ) = (id, kind);
        fighter.Animator?.SetInt("Equip1", kind);
    }

    /// <summary>
    /// Also works with nothing in hand, as TakeWeapon calls it before each pick-up.
    /// </summary>
    public void DetachEquipmentObject()
    {
        m_equipment1?.ActiveSelf = false;
        Hold(0, 0);
        // Drops the rest of a burst, which Update would otherwise go on counting with an empty
        // hand.
        fighter.Record?.ActionParams?[(int)Player.ActionParamsType.Action1] = 0;
        m_equipment1 = null;
        m_equipment1_Element = null;
        m_equipment1_ElementInfo = null;
        m_equipment1_ActionTrns = null;
        // With no wait left over, the next weapon can throw at once.
        m_controllParamAction1_WaitTimer = 0;
        m_controllParamAction1_WaitTime = NormalWait;
        Dispatcher.Dispatch(UiGamepadTpsVertical.Event.RightActionInfo_SetActive, false);
        Dispatcher.Dispatch(UIFieldBattle_InGameScreen_PlayerActionTargetSight.Event.SetReloadGaugeRate, 0f);
        Dispatcher.Dispatch(UiGamepadTpsVertical.Event.BtnMidRight1_SetActive, false);
        // Without this the camera would keep its override on the muzzle of a weapon that is put
        // away.
        UseScope(false);
        Dispatcher.Dispatch(UiGamepadTpsVertical.Event.SetRightActionInfo, "");
        if (!fighter.IsDead())
            fighter.SetActiveDefaultWeapon(true);
    }

    /// <summary>
    /// Switches on only if there is a camera without an override. With no camera the comparison is
    /// false, and UseScope returns at once.
    /// </summary>
    public void SwitchScope() => UseScope(fighter.PlayerCamera?.IsCameraOverrideTransform() == false);

    void UseScope(bool isOn)
    {
        if (fighter.PlayerCamera is null)
            return;
        Dispatcher.Dispatch(
            UiGamepadTpsVertical.Event.BtnMidRight1_SelectImage,
            (int)(isOn ? UiGamepadTpsVertical.SpriteType.Btn_Return : UiGamepadTpsVertical.SpriteType.Btn_Snipe)
        );
        Dispatcher.Dispatch(UIFieldBattle_InGameScreen_PlayerActionTargetSight.Event.SelectSightType, isOn ? 1 : 0);
        // The view hangs on the muzzle, which Update keeps turned to the aim point.
        fighter.PlayerCamera.SetCameraOverrideTransform(isOn ? m_equipment1_ActionTrns : null);
        if (isOn)
            fighter.PlayerCamera.SetFov(ScopeFov, false);
        else
            fighter.PlayerCamera.SetFovDefault(true);
    }
}
