/*
 * Keeps one header place up to date with a fighter's name, picture, strength and camera mark.
 * RequestUserProfile or ShowPerformer assigns the user; a profile answer leaves a picture address
 * that OnFrame picks up for loading. Sync events are matched by user id and stored by UpdateInfo
 * in PlayerInfo, from which OnFrame draws changes in strength. A chosen camera goes out as
 * Event.OnClick, and the mark appears only when CameraSelected comes back. Setup has to come
 * first, as it binds the dispatcher, and Reset frees the place for another user.
 */
using Brevant.Live.Service.FieldBattle.DramaticEffect;
using Brevant.Net;
using Brevant.Realtime.FieldBattle;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>One fighter in the header: who he is, how strong he still is, and, for those who watch, the way to his camera.</summary>
public sealed class UIFieldBattle_InGameHeader_PlayerState : Component
{
    const float LowHp = 0.75f,
        ShakeHeight = 50;
    static readonly Vector2 ShakeWidth = new(0.25f, 1);

    SceneObject m_Root,
        m_imgDeathMark,
        m_imgCantTalk,
        m_imgCanTalk,
        m_imgBulletProofVest,
        m_pinch,
        m_camera_selected_root,
        m_gift;
    SceneObject? m_pinch_guide;
    Image m_icon;
    Sprite m_iconDefaultSprite;
    Text m_txtHeader,
        m_txtGift,
        m_name;
    HpBar m_hp_root;
    IDispatcher? m_Dispatcher;
    RunningTask? m_coroutineIconLoad;
    /// <summary>
    /// Null means that nothing is to be loaded. A profile without an address still sets a value
    /// that isn't null, so a load is started and can end in OnLoaded.
    /// </summary>
    string? m_request_icon_url;
    bool m_isLoadedCameraChange,
        m_isRealTime,
        m_isLost;
    float m_hp;
    Sprite? m_LoadedSprite;

    public enum Event
    {
        OnClick = 0,
        CameraSelected = 1,
    }

    public FieldBattleSyncPlayerInfo? PlayerInfo { get; private set; }
    public string UserID { get; private set; } = "";
    public UserProfile? UserPofile { get; private set; }
    public bool IsLoaded { get; private set; }
    public bool IsCameraSelected => m_camera_selected_root.ActiveSelf;
    /// <summary>
    /// The strength bar is switched on by OnFrame with the first sync data, so a fighter without
    /// data can't be chosen.
    /// </summary>
    public bool CanCameraSelect => IsLoaded && !m_isLost && m_Root.Active && m_hp_root.Object.Active;

    public void Setup(IDispatcher dispatcher, bool isRealtime)
    {
        m_isRealTime = isRealtime;
        Reset();
        // Binds only once, so a repeated Setup resets the entry but doesn't register its handlers
        // twice.
        if (m_Dispatcher is null)
            (m_Dispatcher = dispatcher).Bind(this);
    }

    public void Reset()
    {
        IsLoaded = false;
        PlayerInfo = null;
        UserID = "";
        UserPofile = null;
        // Stops a running download, so the last user's picture can't land in a place that is
        // already free.
        m_coroutineIconLoad?.Stop();
        m_coroutineIconLoad = null;
        m_request_icon_url = null;
        m_isLost = false;
        m_isLoadedCameraChange = false;
        m_icon.Color = new Color(0.5f, 0.5f, 0.5f);
        m_icon.Sprite = m_iconDefaultSprite;
        // Hiding the strength bar is also a signal: OnFrame takes a hidden bar as the sign of
        // first data and then announces no gift.
        foreach (
            var mark in (SceneObject[])
                [
                    m_imgDeathMark,
                    m_imgCantTalk,
                    m_imgCanTalk,
                    m_imgBulletProofVest,
                    m_camera_selected_root,
                    m_pinch,
                    m_gift,
                    m_hp_root.Object,
                    m_Root,
                ]
        )
            mark.ActiveSelf = false;
        m_txtHeader.Value = m_name.Value = "";
    }

    /// <summary>An empty id frees the place.</summary>
    public void RequestUserProfile(string? userId, bool isShow, bool isCameraChange)
    {
        if (string.IsNullOrEmpty(userId))
        {
            Reset();
            return;
        }
        // Both wishes are stored before the test below, so a repeated request for the same user
        // can still change visibility and camera.
        m_isLoadedCameraChange = isCameraChange;
        m_Root.ActiveSelf = isShow;
        // The same user isn't requested twice, and while a picture is loading the entry keeps the
        // user it has.
        if (userId == UserID || m_coroutineIconLoad is { IsRunning: true })
            return;
        // Set before the request goes out, because the answer is compared with it.
        UserID = userId;
        UserPofile = null;
        var api = new ProfileShowApi { Param = { TargetUserId = userId } };
        api.OnSuccess += answer => ResponseProfileInfo(userId, answer.UserProfile);
        NetworkManager.I.Request(api);
    }

    /// <summary>Shows the performer from the master data: she has no profile at the servers.</summary>
    public void ShowPerformer(string userId, int pellomaId, bool isShow, bool isCameraChange)
    {
        m_isLoadedCameraChange = isCameraChange;
        m_Root.ActiveSelf = isShow;
        // An id unknown to the master data changes only the visibility and the camera wish; the
        // entry keeps its user.
        if (userId == UserID || MasterDataManager.I.FindPelloma(pellomaId) is not { } performer)
            return;
        UserID = userId;
        UserPofile = new UserProfile { Name = performer.ShortName };
        m_name.Value = performer.ShortName;
        PellomaUtil
            .GetIcon(pellomaId, PellomaUtil.IconType.Live)
            .ObserveSuccess(icon =>
            {
                // The icon can arrive after this component has been destroyed.
                if (!this.Exists())
                    return;
                m_icon.Sprite = icon.Sprite;
                OnLoaded();
            });
    }

    void ResponseProfileInfo(string userId, UserProfile profile)
    {
        // Drops a late answer: if A was requested and the place has since gone to B, the answer
        // for A no longer matches.
        if (!this.Exists() || m_Dispatcher is null || UserID != userId)
            return;
        UserPofile = profile;
        m_name.Value = profile.Name;
        m_request_icon_url = profile.ProfileImageUrl ?? "";
    }

    void OnIcon(Texture picture)
    {
        // The entry owns only the sprites it creates here. The default picture and the performer's
        // icon are never stored in this field, so they aren't freed.
        m_LoadedSprite?.Free();
        m_icon.Sprite = m_LoadedSprite = Sprite.Create(
            picture,
            new Rect(0, 0, picture.Width, picture.Height),
            Vector2.Zero
        );
        OnLoaded();
    }

    /// <summary>Called at the end of loading; without a picture the default one stays.</summary>
    void OnLoaded()
    {
        IsLoaded = true;
        FollowIfReady();
    }

    /// <summary>Called when his picture has come and when his first data has, in either order.</summary>
    void FollowIfReady()
    {
        // Whichever comes first has no effect: without the picture this test fails, and without
        // data SelectCamera returns. The second one then selects the camera.
        if (m_isLoadedCameraChange && IsLoaded)
            SelectCamera();
    }

    public void SetShow() => m_Root.ActiveSelf = true;

    public Sprite? GetUserProfileImageSprite() => m_icon.Sprite;

    /// <summary>
    /// A fighter without sync data counts as dead too, since null doesn't match the pattern.
    /// </summary>
    public bool IsDead() => PlayerInfo is not { Hp: >= 1 };

    public bool IsMatch(FieldBattleSyncPlayerInfo info) =>
        !string.IsNullOrEmpty(info.UserID) && PlayerInfo?.UserID == info.UserID;

    public bool isMatchUserID(string userId) => UserID == userId;

    [EventHandler(Player.Event.OnSync)]
    void OnReceivedRealtimePlayer(FieldBattleSyncPlayerInfo info)
    {
        // IsMatch needs earlier data, so the comparison with UserID is what lets the first data
        // in.
        if (!IsMatch(info) && info.UserID != UserID)
            return;
        UpdateInfo(info);
        m_isLost = false;
    }

    [EventHandler(FieldBattleGameTrackPlayer.Event.PlayerLost)]
    void OnPlayerLost(FieldBattleSyncPlayerInfo info)
    {
        if (!IsMatch(info) || info.ActionParams is null)
            return;
        // Must be set before UpdateInfo, which chooses the header text by it.
        m_isLost = true;
        UpdateInfo(info);
    }

    void UpdateInfo(FieldBattleSyncPlayerInfo info)
    {
        // Another object is accepted only if its revision replaces the kept one, so news that
        // arrives late can't undo newer data. The object already held passes without that test.
        if (
            info.UserID != UserID
            || PlayerInfo is not null
                && PlayerInfo != info
                && !Revision.Replaces(info.RevisionNumber, PlayerInfo.RevisionNumber)
        )
            return;
        var isFirst = PlayerInfo is null;
        PlayerInfo = info;
        if (isFirst)
            FollowIfReady();
        m_imgCantTalk.ActiveSelf = !info.CanTalk;
        m_imgCanTalk.ActiveSelf = info.CanTalk;
        m_txtHeader.Value = m_isLost ? "消失" : "";
    }

    protected override void OnFrame()
    {
        // The picture's address may come while the screen is still hidden.
        if (m_request_icon_url is { } url)
        {
            // Cleared before the start, so the download begins once and not every frame.
            m_request_icon_url = null;
            m_coroutineIconLoad = WebRequestImage.DownloadTexture2D(this, url, OnIcon, OnLoaded);
        }
        if (PlayerInfo is not { } info)
            return;
        // A drop from 900 to 700 compares 0.9 with 0.7 and counts as a hit; as 0.7 is not above
        // LowHp, the pinch mark comes on too. At 0 left it stays off.
        var hp = info.Hp / 1000f;
        if (m_hp > hp)
            ShowHurt(info.Hp, hp);
        var isFirst = !m_hp_root.Object.ActiveSelf;
        var isWarm = info.ActionParams is { } actions && actions[(int)Player.ActionParamsType.EquipBulletproofVest] > 0;
        // The vest mark still shows the state of the last frame, so only a newly worn vest is
        // announced. If strength rises in the same frame, that message wins.
        if (!isFirst && m_hp < hp)
            ShowGift("あったかい！");
        else if (!isFirst && isWarm && !m_imgBulletProofVest.ActiveSelf)
            ShowGift("うわぎ！");
        m_hp_root.Object.ActiveSelf = true;
        m_hp_root.Show(info.Hp);
        m_icon.Color = Color.White;
        // Stored only after the comparisons above, which need the value of the last frame.
        m_hp = hp;
        m_imgDeathMark.ActiveSelf = info.Hp < 1;
        m_imgBulletProofVest.ActiveSelf = isWarm;
        // With a viewer's first data of a fighter there is somebody to watch, so the camera button
        // is offered.
        if (isFirst && !m_isRealTime)
            m_Dispatcher?.Dispatch(UIFieldBattle_InGame.Event.ShowPlayerCameraChangeButton);
    }

    void ShowHurt(int left, float hp)
    {
        var shaking = Object.GetOrAdd<ShakeRectPosition>();
        (shaking.Shake.X, shaking.Shake.Y) = (ShakeWidth.X, ShakeWidth.Y);
        shaking.ShakeSize.Y = ShakeHeight;
        shaking.TimeBias = 1;
        shaking.SinBias = 1;
        m_pinch.ActiveSelf = left > 0 && hp <= LowHp;
        m_pinch_guide?.ActiveSelf = !m_isRealTime;
    }

    /// <summary>Shows those who gave a gift whom it has reached.</summary>
    void ShowGift(string words)
    {
        // Off and on again, so a second gift shows anew while the first is still visible.
        m_gift.ActiveSelf = false;
        m_txtGift.Value = words;
        m_gift.ActiveSelf = true;
    }

    [EventHandler(SyncMain.Event.ChangeStatus)]
    void OnChangeStatus(FieldBattleServiceInfo info)
    {
        if (
            !m_isRealTime
            && PlayerInfo?.CharacterType == (int)SyncMain.CharacterType.ActorPlayer
            && info.InGameStatus == FieldBattleInGameStatus.Playing
        )
            SelectCamera();
    }

    /// <summary>
    /// Only asks for the camera: the mode is switched first, then the fighter is named. The other
    /// entries drop their marks on OnClick, and this one waits for CameraSelected.
    /// </summary>
    public void SelectCamera()
    {
        if (PlayerInfo is null)
            return;
        m_Dispatcher?.Dispatch(LiveCameraManager.CameraMode.UserCamera);
        m_Dispatcher?.Dispatch(Event.OnClick, PlayerInfo.UserID);
    }

    [EventHandler(Event.OnClick)]
    void OnOtherChosen(string userId)
    {
        if (PlayerInfo is not null && PlayerInfo.UserID != userId)
            m_camera_selected_root.ActiveSelf = false;
    }

    [EventHandler(Event.CameraSelected)]
    void OnCameraSelected(string userId)
    {
        if (PlayerInfo?.UserID == userId)
            m_camera_selected_root.ActiveSelf = true;
    }

    /// <summary>
    /// With no mark left, the next press of the camera button starts its search at the first entry.
    /// </summary>
    [EventHandler(LiveCameraManager.CameraMode.RuravazoCamera)]
    void OnDirector() => m_camera_selected_root.ActiveSelf = false;

    /// <summary>The performer has no profile to open.</summary>
    public void OnClickUserIcon()
    {
        if (PlayerInfo is not null && PlayerInfo.CharacterType != (int)SyncMain.CharacterType.ActorPlayer)
            m_Dispatcher?.Dispatch(UILiveStacker.ReceiveEvent.OpenProfile, PlayerInfo.UserID);
    }

    protected override void OnDestroyed() => m_LoadedSprite?.Free();
}
