/*
 * Shows fighters moved by other devices or by a recording, using nothing but their synced records.
 * The local controller calls FindOthers, which hangs a remote controller on each suitable Player;
 * once its model is ready, SetupRemotePlayer prepares it. After that OnSyncPlayer swaps in new
 * records, and UpdateRemotePlayerControll turns the current one into animation, equipment, banners
 * and hurt effects. News is found by comparing the record with values remembered from the update
 * before, so those fields must change together with what is shown. m_isRealtime separates a live
 * room from a recording, which differ in body, matching of records and messages.
 */
using Brevant.Live.Service.FieldBattle;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Brevant.Share;
using Brevant.Share.FieldBattle;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace Brevant.Live.Service;

// A fighter whom another device plays: he shows what his record says.
public sealed partial class FieldBattlePlayerController
{
    const float HurtPoseOfOthers = 0.1f;

    UIFieldBattle_InGame? m_objUiInGame;
    UserProfile? m_UserProfile;
    bool m_isRealtime = true;
    /// <summary>
    /// What the last update saw. A difference from the record means a new action or a new thing.
    /// </summary>
    int m_controllParamAction1_LastNumber,
        m_lastEquipObjectID,
        m_lastEquipBulletproofVestValue;

    public void SetInGameUI(UIFieldBattle_InGame ui) => m_objUiInGame = ui;

    /// <summary>Adds a controller to every other fighter in the room. Only the player's own controller does this and, on a device that plays several fighters, the performer's: without it nobody could push her.</summary>
    void FindOthers()
    {
        if (m_SyncScene is null && m_talentPellomaID < 0)
            return;
        // Runs again on later syncs and status changes, so fighters who come late are found too.
        // The children are copied to an array first, so the loop doesn't depend on the live list
        // staying unchanged.
        foreach (var shared in SceneObject.FindAll<SyncTrackBehaviour>())
        foreach (var thing in shared.Object.Children.ToArray())
        {
            if (m_SyncScene is not null)
                ShowThing(thing);
            FindFighter(thing);
        }
    }

    void ShowThing(SceneObject thing)
    {
        ResourceExtendController.CheckAndCreate(thing);
        if (thing.Get<Brevant.Realtime.FieldBattle.Field>() is { } field)
            field.Bind(m_Dispatcher!);
        // Only elements not yet bound get in here, which keeps a repeated search from hanging a
        // second marker on a weapon or jacket.
        if (thing.Get<Element>() is { IsBinded: false } element)
        {
            element.Bind(m_Dispatcher!);
            if (
                element.SyncData?.ElementType is (int)Element.ElementType.Weapon or (int)Element.ElementType.Wear
                && BuiltIn.Load<SceneObject>(FieldBattleDefine.PATH_ELEMENT_MARKER) is { } marker
            )
                marker.Copy(thing);
        }
    }

    /// <summary>
    /// Passes over the user's own fighter, other character types and fighters who already have a
    /// controller above or below them. Inactive controllers count as well, otherwise a hidden one
    /// would get a twin at the next search.
    /// </summary>
    void FindFighter(SceneObject thing)
    {
        if (
            thing.Get<Player>() is not { SyncData: { } record } player
            || record.UserID == Self.Id
            || record.CharacterType
                is not ((int)SyncMain.CharacterType.GuestPlayer or (int)SyncMain.CharacterType.ActorPlayer)
            || thing.GetInParents<FieldBattlePlayerController>(inactiveToo: true) is not null
            || thing.GetInChildren<FieldBattlePlayerController>(inactiveToo: true) is not null
        )
            return;
        var other = BuiltIn
            .Load<SceneObject>(FieldBattleDefine.PATH_PLAYER_CONTROLLER)!
            .Copy(thing)
            .Get<FieldBattlePlayerController>()!;
        // Set at once, not only in SetupRemotePlayer: the model may be finished later, and until
        // then OnHitEnter must already treat this fighter as one whose hits are decided elsewhere.
        other.m_ePlayerType = PlayerType.Remote;
        player.SetOnCompleteCreateModel(
            (combine, holder, ornament) =>
            {
                // The model parts are handed over before the setup steps run. SyncData is read
                // afresh here, since the record may have been replaced while the model was being
                // made.
                other.m_Costumes.KeepModel(combine, holder, ornament);
                other.Setup(m_Dispatcher!, m_SyncScene);
                other.SetupRemotePlayer(player.SyncData, isRealtime: true);
                player.Bind(m_Dispatcher!);
            }
        );
    }

    /// <summary>Prepares a fighter of another device, in the battle's room or on the stage of a viewer.</summary>
    public void SetupRemotePlayer(FieldBattleSyncPlayerInfo info, bool isRealtime)
    {
        Transform.LocalPosition = default;
        Transform.LocalRotation = Quaternion.Identity;
        m_ePlayerType = PlayerType.Remote;
        m_isRealtime = isRealtime;
        // The controller hangs under the fighter's object, so Player and Animator are looked for
        // from the parent. Without a parent or a Player there this method can't run.
        var above = Object.Parent!;
        m_syncPlayer = above.GetInChildren<Player>(inactiveToo: true)!;
        m_syncPlayer.Bind(m_Dispatcher!);
        if (isRealtime)
        {
            // In a live room the body belongs on the Player's object, so the controller's own is
            // removed. In a recording the controller keeps its own body.
            Object.Get<Body>()?.RemoveSelf();
            m_Rigidbody = m_syncPlayer.Object.GetOrAdd<Body>();
        }
        else
            m_Rigidbody = Object.Get<Body>();
        // His place comes from outside, so forces and gravity must not move him as well.
        m_Rigidbody?.IsKinematic = true;
        m_gobjCharacterModel = m_syncPlayer.Object;
        // Who watches has everybody's name over a bar, and the pictures above.
        if (!isRealtime)
            m_gobjCharacterModel.GetInChildren<UserNameTextMeshInformation>()?.Object.ActiveSelf = false;
        // The record has to be in place before the camera and the common setup, which work for
        // this fighter.
        m_syncPlayer.SyncData = info;
        m_Animator = above.GetInChildren<Animator>(inactiveToo: true);
        m_goCollisionForRemotePlayer.ActiveSelf = true;
        CreateGalleryCamera(info, isShown: !isRealtime);
        SetupPlayerCommon(info);
    }

    [EventHandler(Player.Event.OnSync)]
    void OnSyncPlayer(FieldBattleSyncPlayerInfo info)
    {
        // For the local fighter a sync of his own record is only a sign to look for others. His
        // record is filled by this device and isn't replaced from here.
        if (m_ePlayerType == PlayerType.Local)
        {
            if (info == Record)
                FindOthers();
            return;
        }
        if (Record is not { } own)
            return;
        // Each controller hears syncs of other fighters too and must pick out its own: by the
        // realtime identifier in a live room, where an empty one of his own also matches, and by
        // TrackID in a recording.
        var isOwn = m_isRealtime
            ? own.PlayerRealtimeIdentifier == Identifier.Empty
                || own.PlayerRealtimeIdentifier == info.PlayerRealtimeIdentifier
            : own.TrackID == info.TrackID;
        if (isOwn)
            m_syncPlayer!.SyncData = info;
    }

    /// <summary>
    /// A recording brings the remaining time with its media data. It goes to the same method that
    /// answers the live event, so the performer's signs appear at the same moments.
    /// </summary>
    [EventHandler(FieldBattleGameTrackPlayer.Event.Received)]
    void OnMedia(FieldBattleGameMediaData data) => OnChangeStatusRestTime(data.GameRestTime);

    void UpdateRemotePlayerControll()
    {
        if (Record is not { ActionParams: { } actions, AnimatorParams: { } moves } record)
            return;
        // Watchers' figures move by the same numbers, since no poses are recorded.
        var number = actions[(int)Player.ActionParamsType.Action1_LastNumber];
        // Show takes X as right and Y as forward, hence moves[1] before moves[0]. The record holds
        // thousandths: 500 becomes 0.5. The aim is divided by 1000f because dividing whole numbers
        // would lose the fraction.
        Show(
            new Vector3(moves[1], moves[0], 0) / 1000,
            moves[(int)Player.AnimatorParamsType.AnimatorParam_AimToUp] / 1000f,
            record.Hp < 1
        );
        // Action is 1 only in the update that sees a new number and 0 again in the next, so each
        // change starts the movement once. The old number must be replaced after this comparison.
        m_Animator?.SetInt("Action", number != m_controllParamAction1_LastNumber ? 1 : 0);
        m_Animator?.SetInt("Equip1", actions[(int)Player.ActionParamsType.Action1_EquipType]);
        m_controllParamAction1_LastNumber = number;
        ShowEquipment(actions);
        // Asked again at each update until SetInGameUI has handed over the UI.
        if (m_objUiInGame is null)
            m_Dispatcher?.Dispatch(UIFieldBattle_InGame.Event.SetRemotePlayerController, this);
        if (m_UserProfile is null && m_objUiInGame?.GetUserProfile(record.UserID) is { } known)
        {
            m_UserProfile = known;
            ShowPicture(known);
        }
        // Banners need a name, so nothing is compared before the profile is known. The remembered
        // values stay at 0 until then, and a thing taken earlier is still announced afterwards.
        if (m_UserProfile is not null)
        {
            if (!m_isRealtime && m_uiScreenPlayerState is null)
                m_uiScreenPlayerState = m_objUiInGame!.CreateScreenPlayerState(record);
            TellOfNewThings(record, actions, m_UserProfile);
        }
        CheckHurt(record);
    }

    /// <summary>The plate gets the name from its owner's device, the picture from his profile.</summary>
    void ShowPicture(UserProfile profile) =>
        m_gobjCharacterModel
            ?.GetInChildren<UserNameTextMeshInformation>()
            ?.Object.GetInChildren<UIWebRequestImage>()
            ?.DownloadAndApplyImage(WebRequestImage.RestoreUserIconUrl(profile.ProfileImageUrl ?? ""));

    /// <summary>
    /// Sets each piece of equipment on or off from the record alone, so nothing is left over from
    /// before. Weapon and jacket can show together. Pieces are matched by the object name within
    /// their own name, and a held number of 0 matches none.
    /// </summary>
    void ShowEquipment(int[] actions)
    {
        var held = actions[(int)Player.ActionParamsType.Action1_EquipObjectID];
        var isWarm = actions[(int)Player.ActionParamsType.EquipBulletproofVest] > 0;
        foreach (var thing in m_EquipmentObjects)
            thing.ActiveSelf =
                held > 0 && thing.Name.Contains(FieldBattleDefine.ObjectName(held))
                || isWarm && thing.Name.Contains(FieldBattleDefine.ObjectName(m_EquipmentObjectID_BulletproofVest));
        UpdateActionDefaultWeapon();
    }

    void TellOfNewThings(FieldBattleSyncPlayerInfo record, int[] actions, UserProfile profile)
    {
        var (held, jacket) = (
            actions[(int)Player.ActionParamsType.Action1_EquipObjectID],
            actions[(int)Player.ActionParamsType.EquipBulletproofVest]
        );
        // A jacket put on comes before a change of weapon if both happen in one update. A jacket
        // going from 1 to 0 is no news, and a weapon laid down gives 0, which ends the method
        // below.
        var found =
            jacket > m_lastEquipBulletproofVestValue ? m_EquipmentObjectID_BulletproofVest
            : held != m_lastEquipObjectID ? held
            : 0;
        // Stored before the early return, so a change without a banner isn't looked at again in
        // the next update.
        m_lastEquipObjectID = held;
        m_lastEquipBulletproofVestValue = jacket;
        if (found <= 0 || FindEquipmentObject(found)?.Get<ElementInfomation>() is not { } info)
            return;
        var news = new ParamGetItem
        {
            UserName = profile.Name,
            UserIcon = m_objUiInGame?.GetUserProfileImageSprite(record.UserID),
            ItemName = info.elementData.Name,
            ObjectID = found,
        };
        if (record.CharacterType == (int)SyncMain.CharacterType.ActorPlayer)
            m_Dispatcher?.Dispatch(UIFieldBattle_InGame_Banner_Actor.Event.ActorPlayerGetItem, news);
        else
            m_Dispatcher?.Dispatch(UIFieldBattle_InGame_Banner_UserPlayer.Event.UserPlayerGetItem, news);
    }

    /// <summary>
    /// Compares the recorded health with the health shown now, in the same whole steps as
    /// UpdateSyncData. A lower number means a hit or the end, a higher one a gain or a jump in a
    /// recording.
    /// </summary>
    void CheckHurt(FieldBattleSyncPlayerInfo record)
    {
        var before = (int)(GetHpRate() * FullHp);
        if (record.Hp == before)
            return;
        // The reverse of UpdateSyncData: with HpMax 50 and FullHp 100, a recorded 40 gives 20
        // points. IsDead below relies on this new value.
        m_element.Hp = m_element.HpMax * record.Hp / FullHp;
        if (record.Hp > before)
        {
            if (before <= 0)
                StandUp();
            return;
        }
        ShowHitEffect();
        if (!IsDead())
        {
            if (m_paramDamaging <= 0)
                ShowHurt(2, HurtPoseOfOthers);
            m_paramDamaging = HurtTime;
        }
        else if (m_isCheckDead)
        {
            m_isCheckDead = false;
            Run(ShowDeathObject());
            TellOfEnd(record);
        }
    }

    /// <summary>In a recording somebody who was out fights on when one goes back.</summary>
    void StandUp()
    {
        m_isCheckDead = true;
        m_deathObject?.ActiveSelf = false;
    }

    /// <summary>
    /// Only the end of a guest is announced. Live players get a banner with the number left, except
    /// on the performer's own screen, while a recording shows a full scene that needs the profile
    /// and tells a bomb from other causes.
    /// </summary>
    void TellOfEnd(FieldBattleSyncPlayerInfo record)
    {
        if (record.CharacterType != (int)SyncMain.CharacterType.GuestPlayer || m_objUiInGame is not { } ui)
            return;
        if (m_isRealtime)
        {
            if (!ui.IsLocalPlayerActor())
                m_Dispatcher?.Dispatch(
                    UIFieldBattle_InGame_Banner_UserPlayer_Dead.Event.UserPlayerDead,
                    new UIFieldBattle_InGame_Banner_UserPlayer_Dead.ParamUserPlayerDead
                    {
                        RestNum = ui.GetUserPlayerRestNum(),
                    }
                );
            return;
        }
        if (m_UserProfile is null)
            return;
        var end = new ParamUserPlayerKilled
        {
            RestNum = ui.GetUserPlayerRestNum(),
            ActorID = ui.GetActorID(),
            UserName = m_UserProfile.Name,
            UserIcon = ui.GetUserProfileImageSprite(record.UserID),
        };
        if (record.ActionParams[(int)Player.ActionParamsType.DeadObjectID] == BombID)
            m_Dispatcher?.Dispatch(UIFieldBattle_InGame_Cutin_Kill_Player_By_Bomb.Event.UserPlayerKilled, end);
        else
            m_Dispatcher?.Dispatch(UIFieldBattle_InGame_Cutin_Kill_UserPlayer.Event.UserPlayerKilled, end);
    }
}
