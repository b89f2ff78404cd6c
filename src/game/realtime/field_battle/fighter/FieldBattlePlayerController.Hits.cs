/*
 * Turns contacts with the fighter's colliders into things taken, health lost and, at zero health,
 * the end of the fighter. OnHitEnter drops contacts of remote fighters and passes the others on to
 * the element path and the damage collider path, and both kinds of harm meet in AddDamage. From
 * there AddHP changes m_element.Hp and calls Dead when nothing is left. m_paramDamaging is the
 * shared guard: while it is above zero, further loss is refused. Jacket, health and cause of death
 * are written to Record, from which other devices draw this fighter. CreateDeathObject has to
 * finish loading before ShowDeathObject has a snowman to show.
 */
using System.Collections;
using System.Globalization;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Brevant.Share;
using Brevant.Share.FieldBattle;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace Brevant.Live.Service;

// What he touches: things to take, and what hurts. Only his own device decides.
public sealed partial class FieldBattlePlayerController : ITriggerEnter
{
    /// <summary>
    /// A projectile with this model id may hit again although it was the last to hit, knocks the
    /// fighter away and raises its own message. TellOfEnd compares the recorded cause of death with
    /// it too.
    /// </summary>
    internal const int BombID = 1000004;
    const int DeathObjectID = 3000029;
    const float BombKnockXZ = 10,
        BombKnockY = 8,
        HurtTime = 1,
        HurtPose = 0.3f,
        CameraShake = 3,
        SnowmanTime = 2.5f,
        SnowmanScale = 1.5f;

    static readonly Vector3 SnowmanPlace = new(0, 0.75f, 0),
        PopupWay = new(0, 100, 0);

    /// <summary>The ball that hit him last: each counts once.</summary>
    Element? m_LastHit;

    public void OnTriggerEnter(Collider other) => OnHitEnter(other);

    /// <summary>
    /// Triggers and solid collisions both end up here, the latter through OnCollisionEnter. The two
    /// checks below don't exclude each other: a body is tested as an element first and then as the
    /// carrier of a damage collider.
    /// </summary>
    void OnHitEnter(Collider other)
    {
        if (m_ePlayerType == PlayerType.Remote || other.Body is not { } body || Record is null)
            return;
        if (body.Object.Get<Element>() is { SyncData: { } thing } element)
            OnHitEnterElement(element, thing, body);
        OnHitEnterActionCollisionController(other, body);
    }

    /// <summary>
    /// Cases whose guard fails fall through without any effect, so a thing that can't be taken just
    /// stays where it is.
    /// </summary>
    internal void OnHitEnterElement(Element element, FieldBattleSyncElementInfo thing, Body body)
    {
        switch ((Element.ElementType)thing.ElementType)
        {
            case Element.ElementType.Weapon when CanTake(thing):
                m_HeldWeapon.TakeWeapon(thing);
                Take(element, thing);
                break;
            case Element.ElementType.Wear
                when CanTake(thing) && thing.ElementSubType == (int)Element.ElementSubType_Wear.BulletproofVest:
                ActiveBulletproofVest(true);
                Take(element, thing);
                break;
            // The guards run from left to right: first the once-only check, then a list with at
            // least one number, whose first entry is the damage, then the question of who fired.
            // m_LastHit changes only when all three hold, so a refused ball doesn't replace the
            // one remembered.
            case Element.ElementType.Projectile
                when (element != m_LastHit || thing.ElementModelID == BombID)
                    && thing.ActionParams is [var attack, ..]
                    && IsDamage(thing.PlayerRealtimeIdentifier, "", thing.BattleSide):
                m_LastHit = element;
                OnHitProjectile(thing, attack, body.Transform.Position);
                break;
        }
    }

    /// <summary>
    /// A thing is free while no player's identifier is on it. BattleSide 0 leaves it open to any
    /// side, another number only to fighters of that side.
    /// </summary>
    bool CanTake(FieldBattleSyncElementInfo thing) =>
        !IsDead()
        && thing.PlayerRealtimeIdentifier == Identifier.Empty
        && (thing.BattleSide == 0 || thing.BattleSide == Record!.BattleSide);

    void Take(Element element, FieldBattleSyncElementInfo thing)
    {
        m_Dispatcher!.Dispatch(
            UIFieldBattle_InGame_Cutin_CenterMessage_GetItem.Event.LocalPlayerGetItem,
            new UIFieldBattle_InGame_Cutin_CenterMessage_GetItem.ParamLocalPlayerGetItem
            {
                ObjectID = thing.ElementModelID,
                Name = NameOf(thing.ElementModelID),
            }
        );
        // The removal goes through the shared root. A thing without one still gives its message
        // but isn't destroyed here.
        if (element.Root is not { } shared)
            return;
        // The thing is gone from the field for all.
        shared.SetAuthority(Authority.Master);
        shared.Object.Destroy();
    }

    string NameOf(int id) => FindEquipmentObject(id)?.Get<ElementInfomation>()?.elementData.Name ?? "";

    /// <summary>
    /// Takes the jacket's share off the damage before AddDamage sees it. With a cut of 20, damage
    /// of 30 becomes 10 and damage of 10 becomes 0. At 0 AddHP takes nothing and starts no hurt
    /// time, while the push and the hit effect still come.
    /// </summary>
    void OnHitProjectile(FieldBattleSyncElementInfo thing, float damage, Vector3 position)
    {
        var isBomb = thing.ElementModelID == BombID;
        // Must come before AddDamage, which may bring health to zero: the message is meant for a
        // fighter who was still in play when the bomb struck.
        if (isBomb && !IsDead())
            m_Dispatcher!.Dispatch(
                UIFieldBattle_InGame_Cutin_CenterMessage_Damage.Event.LocalPlayerDamage,
                new UIFieldBattle_InGame_Cutin_CenterMessage_Damage.ParamLocalPlayerDamage
                {
                    DamageName = thing.ElementName,
                }
            );
        // A hit that does nothing, so soon after another, leaves it on.
        if (m_paramDamaging <= 0 && UseBulletproofVest())
            damage = MathF.Max(0, damage - GetBulletproofVestDamageCut());
        AddDamage(
            damage,
            position,
            isBomb ? BombKnockXZ : 0,
            isBomb ? BombKnockY : 0,
            m_SyncScene?.GetUserProfile(thing.PlayerRealtimeIdentifier),
            FindPlayer(thing.PlayerRealtimeIdentifier)
        );
        // Known only after AddDamage has taken the health. In a recording TellOfEnd reads this
        // number to choose between the bomb's scene and the ordinary one.
        if (IsDead())
            Record!.ActionParams[(int)Player.ActionParamsType.DeadObjectID] = thing.ElementModelID;
    }

    /// <summary>
    /// Null when no player in the scene has this identifier. AddDamage then leaves out the mark for
    /// the side of the hit and the score for the attacker.
    /// </summary>
    static Player? FindPlayer(Identifier id) =>
        SceneObject.FindAll<Player>().Find(player => player.SyncData?.PlayerRealtimeIdentifier == id);

    /// <summary>
    /// Harm by another fighter's own collider: the collider gives damage and push, the Player under
    /// its body says who attacks. The jacket plays no part on this path, and with no profile handed
    /// over no popup text appears.
    /// </summary>
    void OnHitEnterActionCollisionController(Collider other, Body body)
    {
        if (
            other.Object.Get<ActionCollisionController>()
                is not { m_ActionType: ActionCollisionController.ActionType.Damage } push
            || body.Object.GetInChildren<Player>() is not { SyncData: { } record } attacker
            || !IsDamage(record.PlayerRealtimeIdentifier, record.UserID, record.BattleSide)
            || m_paramDamaging > 0
        )
            return;
        AddDamage(
            push.GetActionValue((int)ActionCollisionController.ActionValueType_Damage.DamageValue),
            other.Transform.Position,
            push.GetActionValue((int)ActionCollisionController.ActionValueType_Damage.KnockBackXZ),
            push.GetActionValue((int)ActionCollisionController.ActionValueType_Damage.KnockBackY),
            null,
            attacker
        );
    }

    /// <summary>Fighters can't hurt themselves. They can hurt their own side only in a battle of rivals.</summary>
    bool IsDamage(Identifier who, string userId, int side) =>
        who != Record!.PlayerRealtimeIdentifier
        && userId != Record.UserID
        && (side != Record.BattleSide || m_SyncMain?.GetRelationShipType() == SyncMain.InGameRelationshipType.Rivalry);

    /// <summary>
    /// The order matters. The mark for the side, the push and the pose depend on the state before
    /// the hit, and AddHP changes that state by setting m_paramDamaging and perhaps ending the
    /// fighter. Popup and score come after it, since the score needs to know whether he is out.
    /// </summary>
    void AddDamage(float damage, Vector3 position, float knockXZ, float knockY, UserProfile? profile, Player? attacker)
    {
        if (attacker is not null && !IsDead())
            m_Dispatcher!.Dispatch(
                UIFieldBattle_InGame_HitSide.Event.Hit,
                new UIFieldBattle_InGame_HitSide.HitParam(Transform, attacker.Transform)
            );
        if (!IsDead() && m_paramDamaging <= 0)
        {
            var isPushed = MathF.Abs(knockXZ) > 0.001f || MathF.Abs(knockY) > 0.001f;
            if (isPushed)
            {
                // Points from the hit to the fighter with the height left out, so knockY alone
                // sets the lift. For a bomb at (0, 0, 0) and a fighter at (3, 1, 4) the way is
                // (0.6, 0, 0.8) and the velocity (6, 8, 8).
                var way = ((Transform.Position - position) * new Vector3(1, 0, 1)).Unit();
                m_Rigidbody?.Velocity = way * knockXZ + new Vector3(0, knockY, 0);
                m_Dispatcher!.Dispatch(FieldBattlePlayerCamera.Event.RequestCameraShake, CameraShake);
            }
            // Pose 3 goes with a push, pose 2 with a plain hit. ShowHurt sets the number back to 0
            // afterwards.
            ShowHurt(isPushed ? 3 : 2, HurtPose);
        }
        AddHP(-damage);
        ShowHitEffect();
        if (m_talentPellomaID < 0)
            return;
        if (profile is not null)
            m_Dispatcher!.Dispatch(
                UIFieldBattle_InGame.Event.CreatePopupText,
                new UIFieldBattle_InGameScreen_PopupText.ParamCreate
                {
                    text = string.Create(CultureInfo.InvariantCulture, $"-{damage}:{profile.Name}"),
                    trns = Transform,
                    offset = PopupWay,
                    velocity = PopupWay,
                }
            );
        // Written only while the score list is empty, so the first attacker credited stays and
        // later hits on a fighter who is out don't replace him.
        if (attacker?.SyncData is { } killer && IsDead() && Record is { PlayerScore: null or [] } record)
            record.PlayerScore =
            [
                new FieldBattleSyncPlayerScore { UserID = killer.UserID, ScoreType = (int)SyncMain.eScoreType.Killed },
            ];
    }

    void ShowHurt(int pose, float seconds)
    {
        m_Animator?.SetInt("DamageType", pose);
        Tween.Call(seconds, () => m_Animator?.SetInt("DamageType", 0), this);
    }

    void ShowHitEffect() => m_prefabHitEffect?.Copy(Object).ActiveSelf = true;

    /// <summary>
    /// Adds health, or takes it when the value is negative. At zero health nothing gets through, so
    /// a gift can't bring back a fighter who is out, and Dead isn't called again by later hits.
    /// Loss is also refused during m_paramDamaging and m_isNoDamage, gain is not.
    /// </summary>
    void AddHP(float value)
    {
        if (m_element.Hp <= 0 || value < 0 && (m_paramDamaging > 0 || m_isNoDamage))
            return;
        m_element.Hp = MathF.Max(0, m_element.Hp + value);
        // Gains end here. A loss of 0 does too, so a hit fully stopped by the jacket brings no
        // hurt time and no damage event.
        if (value >= 0)
            return;
        m_paramDamaging = HurtTime;
        m_Dispatcher!.Dispatch(UIFieldBattle_InGame.Event.LocalPlayerOnDamage);
        if (m_element.Hp <= 0)
            Dead();
    }

    /// <summary>
    /// Shows or hides the jacket on this device and writes 1 or 0 to the record. ShowEquipment and
    /// TellOfNewThings read that number for remote fighters, so both steps belong together.
    /// </summary>
    void ActiveBulletproofVest(bool active)
    {
        SetActiveEquipment(m_EquipmentObjectID_BulletproofVest, active);
        Record?.ActionParams?[(int)Player.ActionParamsType.EquipBulletproofVest] = active ? 1 : 0;
    }

    /// <summary>A jacket wards off one hit, then it is gone.</summary>
    bool UseBulletproofVest()
    {
        // Remembered before the jacket is hidden, as the caller needs to know whether it was on
        // when the hit came.
        var isWorn = FindEquipmentObject(m_EquipmentObjectID_BulletproofVest) is { ActiveSelf: true };
        if (isWorn)
            ActiveBulletproofVest(false);
        return isWorn;
    }

    /// <summary>
    /// OnHitProjectile asks this after UseBulletproofVest has hidden the jacket, so the answer must
    /// not depend on ActiveSelf. Without jacket data of the type Wear the cut is 0.
    /// </summary>
    float GetBulletproofVestDamageCut() =>
        FindEquipmentObject(m_EquipmentObjectID_BulletproofVest)?.Get<ElementInfomation>()?.elementData
            is { ElementType: Element.ElementType.Wear } data
            ? data.WearData.WearValue
            : 0;

    /// <summary>
    /// Health goes into the record as a share of FullHp, cut to a whole number, not as the points
    /// in m_element. CheckHurt turns it back into points for remote fighters.
    /// </summary>
    void UpdateSyncData() => Record?.Hp = (int)(GetHpRate() * FullHp);

    /// <summary>
    /// Reached from AddHP when health comes to zero. The record is brought up to date at once, then
    /// weapon, sight and gamepad are put away. The snowman comes only after SnowmanTime, so the
    /// body can be seen falling first.
    /// </summary>
    void Dead()
    {
        m_isCheckDead = false;
        UpdateSyncData();
        m_HeldWeapon.DetachEquipmentObject();
        Run(ShowDeathObject());
        SetActiveDefaultWeapon(false);
        m_Dispatcher!.Dispatch(UIFieldBattle_InGameScreen_PlayerActionTargetSight.Event.SetActive, false);
        m_Dispatcher.Dispatch(UIFieldBattle_InGame.Event.ShowPlayerCameraChangeButton);
        m_Dispatcher.Dispatch(UiGamepadTpsVertical.Event.SetActive, false);
        m_Dispatcher.Dispatch(Event.LocalPlayerDead);
    }

    [EventHandler(Event.LocalPlayerDead)]
    void OnLocalPlayerDead()
    {
        // The outside camera takes over. The pole stays hidden from here on, because
        // OnChangeStatusRestTime leaves a dead fighter's signs alone.
        OnGalleryCameraSetActive(true);
        m_goActorEffectPole?.ActiveSelf = false;
        m_Dispatcher!.Dispatch(UIFieldBattle_InGame_Cutin_Dead_LocalPlayer.Event.LocalPlayerDead);
    }

    /// <summary>A fighter who is out stands there as a snowman.</summary>
    void CreateDeathObject()
    {
        var name = $"{DeathObjectID}";
        ResourceManager
            .I.Load<SceneObject>(FieldBattleDefine.EXT_RESOURCE_ROOT + name, name)
            .ManualHandling()
            .ObserveSuccess(template =>
            {
                // Loading ends some time later, when the fighter may already have been removed.
                if (!this.Exists())
                    return;
                var snowman = m_deathObject = template.Copy(Object);
                // The snowman is only a picture: kinematic and without working colliders it
                // neither falls nor gets in the way of balls and fighters.
                snowman.Get<Body>()?.IsKinematic = true;
                foreach (var collider in snowman.GetAllInChildren<Collider>(inactiveToo: true))
                    collider.Enabled = false;
                snowman.Transform.LocalPosition = SnowmanPlace;
                snowman.Transform.LocalRotation = Quaternion.Identity;
                snowman.Transform.LocalScale = new Vector3(SnowmanScale);
                snowman.ActiveSelf = false;
            });
    }

    IEnumerator ShowDeathObject()
    {
        yield return WaitFor.Seconds(SnowmanTime);
        // Checked after the wait, not before: the snowman may not have loaded, or StandUp may have
        // followed a rise in health meanwhile. In both cases the ordinary body stays visible.
        if (m_deathObject is null || !IsDead())
            yield break;
        // Those who watch see a name over everybody.
        if (m_isRealtime && Record is { } record && m_objUiInGame?.GetUserProfile(record.UserID) is { } profile)
            m_deathObject.GetInChildren<UserNameTextMeshInformation>(inactiveToo: true)?.Set(profile.Name);
        m_deathObject.ActiveSelf = true;
        SetCharacterBodyRenderEnable(false);
    }
}
