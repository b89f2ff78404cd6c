/*
 * Creates the icons of the folding map, adds to them with each response of the server and keeps
 * them in place on the screen. Init must run first: it binds the dispatcher and makes one root for
 * each kind of icon, under which Create puts the icons. ApplyIcon then passes the places of a
 * response to Add, which skips those that have an icon. Changes set m_IsOld, and OnLateFrame
 * answers with a single pass over the icons and the route. The dispatcher also tells whether the
 * map is open: it is null before Init and after OnDestroyed.
 */
using System.Globalization;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>All icons on the folding map, and the route to the destination. Each place has one icon as long as the map is open.</summary>
public partial class MiniMapIconManager : Component
{
    public enum ReceiveEvent
    {
        /// <summary>With the `Quest`.</summary>
        ReserveSetDestination = 0,
        /// <summary>
        /// Carries nothing. ResetDestinationPath draws the route again from the current
        /// destination.
        /// </summary>
        ResetDestinationPathActive = 1,

        /// <summary>With the place.</summary>
        Focus = 2,
    }

    public enum Event
    {
        /// <summary>
        /// With a `MiniMapManager.WarpParam`.
        /// </summary>
        WarpMap = 0,
        /// <summary>
        /// Sent for the first dialog, not for others on top of it. CloseOverrideUI follows when the
        /// last one goes.
        /// </summary>
        OpenOverrideUI = 1,
        CloseOverrideUI = 2,

        /// <summary>With the `MapDestination`.</summary>
        SetDestination = 3,

        /// <summary>With a callback that moves the view to where the story goes on.</summary>
        SetupStoryIcon = 4,

        /// <summary>With a `MiniMapIconManagerFocusParam`.</summary>
        FocusIcon = 5,

        /// <summary>With the `Quest`.</summary>
        DestinationQuest = 6,
    }

    /// <summary>
    /// The numbers don't give the order of the layers; s_Order does. A kind missing from s_Order
    /// would get no root, and Create would fail when it looks for one.
    /// </summary>
    public enum IconType
    {
        Player = 0,
        Target = 1,
        Real = 2,
        Event = 3,
        Story = 4,
        City = 5,
        Dungeon = 6,
        External = 7,
        Post = 8,
        Quest = 9,
        Heliport = 10,
        None = 11,
    }

    /// <summary>Describes an icon to create.</summary>
    public class MiniMapIconParam
    {
        /// <summary>
        /// Forms the key in m_IconList together with IconId, so the same id from two sources gives
        /// two icons.
        /// </summary>
        public LocationSourceType LocationType;
        public IconType IconType;
        public string IconId = "";
        public string Name = "";
        public LatLng LatLng;

        /// <summary>The episode, the quest or the named area at this place.</summary>
        public object? Data;

        /// <summary>Where two icons of a kind overlap, the one with the greater weight shows.</summary>
        public int Weight;

        /// <summary>Taps on the icon are ignored while this returns false.</summary>
        public Func<bool>? IsClickCondition;
        /// <summary>
        /// For icons made by Add this is wrapped: before the player has a quest, only quests and
        /// main episodes still reach it.
        /// </summary>
        public Action<MapIconManager.IconParam>? OnClickIcon;
    }

    public class NamedAreaIconParam : MiniMapIconParam
    {
        public bool IsSpecialBoss,
            IsAppear;
    }

    public class QuestIconParam : MiniMapIconParam
    {
        public bool IsTutorial,
            IsAppear;
        public MiniMapIconType MiniMapIconType;
        /// <summary>
        /// Data must hold a Quest whenever this is read, or the cast throws.
        /// </summary>
        public Quest Quest => (Quest)Data!;
    }

    /// <summary>The kinds of icons from the lowest to the uppermost.</summary>
    static readonly IconType[] s_Order =
    [
        IconType.None,
        IconType.External,
        IconType.Post,
        IconType.Heliport,
        IconType.Quest,
        IconType.Dungeon,
        IconType.Event,
        IconType.City,
        IconType.Story,
        IconType.Target,
        IconType.Real,
        IconType.Player,
    ];

    MiniMapIconCreator m_IconCreator;
    MiniMapRoute m_Route;

    readonly Dictionary<IconType, SceneObject> m_IconRoots = [];
    /// <summary>
    /// Holds only the icons made by Add. The player's icon and the real one have their own fields,
    /// so code that must reach every icon has to handle them separately, as OnLateFrame does.
    /// </summary>
    readonly Dictionary<(string Id, LocationSourceType Source), MapMiniMapIconCommon> m_IconList = [];

    [NonSerialized]
    MapManager m_Map;
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    UIStacker m_Stacker;
    MiniMapView m_View;
    LatLng m_CharaLatLng;

    /// <summary>
    /// Stays null on a warp map, like m_RealIcon.
    /// </summary>
    [NonSerialized]
    MapMiniMapPlayerIcon? m_PlayerIcon;

    [NonSerialized]
    MapMiniMapIconCommon? m_RealIcon;
    Vector3 m_CameraPos;
    float m_CameraAngle;
    /// <summary>
    /// m_IsOld asks OnLateFrame for a pass even though the camera stands still, so code that adds,
    /// removes, shows or hides icons must set it. m_IsLimitedNamedAreaRelease lasts only until the
    /// next response has been applied.
    /// </summary>
    bool m_IsRealIconUnlock,
        m_IsRealUnknownArea,
        m_IsLimitedNamedAreaRelease,
        m_IsShowLimitedDungeonIcon,
        m_IsWarpMap,
        m_IsOld;

    /// <summary>
    /// Icons carry their ids as text, so the number is written in the invariant culture before it
    /// is compared. Without a list of towns the result is false.
    /// </summary>
    public static bool IsVisited(string cityId) =>
        UserManager.I.UserCityList?.Exists(city => city.CityId.ToString(CultureInfo.InvariantCulture) == cityId)
        == true;

    /// <summary>The player can choose a destination once he has a quest. Before that, a tap on a place only moves the map there.</summary>
    static bool IsSetDestinationEnable => UserManager.I.UserQuestList is { Count: > 0 };

    MapDestination? Destination => m_Map.DestinationManager.MapDestination;

    /// <summary>No name is written below `buttons`.</summary>
    public void Init(UIMapMiniMap.Param param, LatLng charaLatLng, UIStacker stacker, Box[] buttons)
    {
        m_Buttons = buttons;
        m_Map = param.Map;
        m_Dispatcher = m_Map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_Stacker = stacker;
        m_View = new(param.Coord, param.WorldCamera, Object.Get<Box>()!);
        m_CharaLatLng = charaLatLng;
        m_IsWarpMap = param.IsWarpMap;
        // Needs both the episode named in the master data and the finished part of the tutorial.
        m_IsRealIconUnlock =
            m_Map.EpisodeManager.CheckUnlockEpisode(MasterDataManager.I.GetTmpDataFromKey("RealJumpStartEpisodeNum"))
            && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.IsOpenedLocalQuestTips);
        var real = m_Map.LocationManager.CurrentLatLng;
        m_IsRealUnknownArea = m_Map.DestinationManager.IsInUnknownArea(real);
        // Create looks the roots up, so they must exist before the first icon. Making them from
        // the lowest to the uppermost gives the layers the order of s_Order.
        foreach (var type in s_Order)
            m_IconRoots[type] = new SceneObject($"{type}Root", Object);
        m_Route.Setup(m_View);
        // A warp map ends here, with its roots ready but without the player, his real place or a
        // route.
        if (m_IsWarpMap)
            return;
        // Made by Create and not by Add, so it stays out of m_IconList, and a tap offers the warp
        // even before the player has a quest.
        m_RealIcon = Create(
            new()
            {
                IconType = IconType.Real,
                LatLng = real,
                OnClickIcon = _ => OnClickWarp(),
            }
        );
        m_PlayerIcon = (MapMiniMapPlayerIcon)Create(new() { IconType = IconType.Player, LatLng = charaLatLng });
        m_PlayerIcon.Heading = m_Map.PlayerManager.PlayerRot.Y;
        OnApplyRealIcon();
        ShowDestinationPlace();
        ResetDestinationPath();
    }

    protected override void OnDestroyed() => m_Dispatcher = null;

    /// <summary>
    /// Three conditions must hold together: the icon is unlocked, the real place lies in a known
    /// area, and the saved setting doesn't hide it. Init calls this once, and the warp dialog's
    /// event calls it again.
    /// </summary>
    [EventHandler(UIMapWarpDialog.Event.ApplyRealIcon)]
    void OnApplyRealIcon() =>
        m_RealIcon!.Object.ActiveSelf = m_IsRealIconUnlock && !m_IsRealUnknownArea && !SaveData.I.Map.IsRealIconHide;

    /// <summary>
    /// An icon that is the destination from the start goes straight under the Target root, without
    /// waiting for MarkDestination.
    /// </summary>
    MapMiniMapIconCommon Create(MiniMapIconParam param) =>
        m_IconCreator.Create(param, m_IconRoots[IsIconDestination(param) ? IconType.Target : param.IconType], m_View);

    /// <summary>Adds an icon, unless its place has one already.</summary>
    void Add(MiniMapIconParam param)
    {
        // Responses may repeat a place. The icon that is there then keeps its data, its callback
        // and its root, and the new description is dropped.
        var key = (param.IconId, param.LocationType);
        if (m_IconList.ContainsKey(key))
            return;
        param.IsClickCondition = () => !m_Map.CameraManager.IsMiniMapDragged;
        // Copied before the property is replaced. If the lambda called param.OnClickIcon instead,
        // it would call itself without end.
        var onClick = param.OnClickIcon;
        param.OnClickIcon = icon =>
        {
            if (IsSetDestinationEnable || param is QuestIconParam || param.Data is MainEpisode)
                onClick?.Invoke(icon);
            else
                FocusIcon(icon.LatLng);
        };
        var icon = m_IconList[key] = Create(param);
        // Emptied here and in RemoveOldPosts, because the set of icons has changed.
        m_Ranked = [];
        icon.ActivateDestination(IsIconDestination(param));
        // The cast relies on the creator making a MapMiniMapIconQuest for a QuestIconParam.
        if (param is QuestIconParam { IsAppear: true })
            m_Dispatcher!.Dispatch(MiniMapIconCreator.Event.AddNewQuestIcon, (MapMiniMapIconQuest)icon);
        m_IsOld = true;
    }

    bool IsIconDestination(MiniMapIconParam param) => IsIconDestination(param.IconId, param.LocationType);

    /// <summary>
    /// Without a destination the result is false. The source must agree as well as the id, so a
    /// post and a town with equal ids aren't confused.
    /// </summary>
    bool IsIconDestination(string id, LocationSourceType source) =>
        Destination is { } destination && destination.LocationType == source && destination.IsMatch(id, source);

    /// <summary>Shows everything that the server knows of the part in view.</summary>
    public void ApplyIcon(MapPoiForMiniMapResponse response, bool isInitial)
    {
        // A response can arrive after the map has closed. OnDestroyed has cleared the dispatcher
        // by then, and no icons may be created.
        if (m_Dispatcher is null)
            return;
        // A missing list counts as empty, so a response without posts clears the post icons, apart
        // from a destination.
        RemoveOldPosts(response.Posts ?? []);
        SetupStoryIcon();
        SetupSideStoryIcons();
        foreach (var post in response.Posts ?? [])
            Add(PlaceParam(IconType.Post, post, post.Name, OnClickIcon));
        foreach (var city in response.Cities ?? [])
            AddCity(city);
        foreach (var place in response.QuestLocations ?? [])
            SetupQuestIcon(place);
        SetupLimitedNamedAreas(response, isInitial);
        ResetDestinationPath();
        m_Dispatcher.Dispatch(
            UIMapMain.ReceiveEvent.ReceiveLimitedNamedAreaInfo,
            response.TimeLimitedNamedAreaEventInfo
        );
    }

    /// <summary>
    /// Leaves Data null and Weight 0; AddCity fills in both afterwards.
    /// </summary>
    static MiniMapIconParam PlaceParam(
        IconType type,
        IMiniMapIconInfo place,
        string name,
        Action<MapIconManager.IconParam> onClick
    ) =>
        new()
        {
            IconType = type,
            IconId = place.ID,
            LocationType = place.SourceType,
            Name = name,
            LatLng = place.LatLng,
            OnClickIcon = onClick,
        };

    void AddCity(City city)
    {
        if (city.HideMiniMapIcon)
            return;
        var param = PlaceParam(IconType.City, city, city.Name, OnClickCityIcon);
        param.Data = city;
        // A mega city outweighs other cities by 1, and a town that is neither weighs 0, so the
        // more important one shows where they overlap.
        param.Weight =
            city.CityType == CityType.MegaCity ? GreatCity
            : city.IsCity ? GreatCity - 1
            : 0;
        Add(param);
    }

    /// <summary>Removes post offices that the server doesn't list any more, except the one that is the destination.</summary>
    void RemoveOldPosts(Post[] posts)
    {
        // Goes through a copy, because the loop removes entries from the dictionary itself.
        foreach (var (key, icon) in m_IconList.ToArray())
        {
            if (
                icon.IconType != IconType.Post
                || icon.IsTarget
                || posts.Any(post => post.IsVisible && post.ID == key.Id)
            )
                continue;
            icon.Object.Destroy();
            m_IconList.Remove(key);
            m_Ranked = [];
            m_IsOld = true;
        }
    }

    static string Message(MessageId.MapData id, params object[] values) => MessageDataManager.I.GetMessage(id, values);

    void SetupLimitedNamedAreas(MapPoiForMiniMapResponse response, bool isInitial)
    {
        var info = response.TimeLimitedNamedAreaEventInfo;
        var isSpecialBoss = info?.UserSpecialBossFlag == true;
        // Decided by the initial response and kept for later ones, so the icons don't come or go
        // while the map is open. The event must be open now and its notice read. When `info` is
        // null the first test already fails, so LiveId isn't touched.
        if (isInitial)
            m_IsShowLimitedDungeonIcon =
                info?.TimeLimitedNamedAreaForMiniMap?.TimeLimitedNamedArea?.IsOpen(TimeManager.I.CurrentTime) == true
                && SaveData.I.Map.IsLimitedNamedAreaNoticeRead(info.LiveId);
        if (m_IsShowLimitedDungeonIcon)
            foreach (var area in response.TimeLimitedNamedAreas ?? [])
                Add(
                    new NamedAreaIconParam
                    {
                        IconType = IconType.Event,
                        IconId = area.ID,
                        LocationType = area.SourceType,
                        Name = area.Name,
                        LatLng = area.LatLng,
                        Data = area,
                        IsSpecialBoss = isSpecialBoss,
                        IsAppear = m_IsLimitedNamedAreaRelease,
                        OnClickIcon = icon => OnClickDungeonIcon(icon, isSpecialBoss),
                    }
                );
        // Cleared even when no area was added, so icons from later responses are created without
        // IsAppear.
        m_IsLimitedNamedAreaRelease = false;
    }

    [EventHandler(MiniMapManager.Event.AddHeliportIcon)]
    void HeliportIconAdd(Heliport heliport) => Add(PlaceParam(IconType.Heliport, heliport, heliport.Name, OnClickIcon));

    public void SetActiveIconRoot(IconType type, bool isActive)
    {
        // Switches a whole kind at once. The destination's icon lies under the Target root, so it
        // stays visible when its own kind is hidden.
        m_IconRoots[type].ActiveSelf = isActive;
        m_IsOld = true;
    }

    public void OnChangeQuestIconFilter()
    {
        // Hidden quest icons are left alone. The cast gives null for other kinds, which are
        // skipped.
        if (m_IconRoots[IconType.Quest].ActiveSelf)
            foreach (var icon in m_IconList.Values)
                (icon as MapMiniMapIconQuest)?.PlayLoopImmediate();
    }

    /// <summary>Keeps all icons at their places on the map when the camera has moved.</summary>
    protected override void OnLateFrame()
    {
        if (m_Dispatcher is null)
            return;
        var camera = m_View.Camera.Transform;
        // Screen positions depend on the camera, so they hold until it moves or turns about Y, or
        // until m_IsOld reports a change to the icons.
        if (!m_IsOld && camera.Position == m_CameraPos && camera.Angles.Y == m_CameraAngle)
            return;
        // Cleared before the updates, so a request made during this pass still counts for the next
        // frame.
        m_IsOld = false;
        m_CameraPos = camera.Position;
        m_CameraAngle = camera.Angles.Y;
        foreach (var icon in m_IconList.Values)
            icon.UpdatePos();
        m_PlayerIcon?.UpdatePos();
        m_RealIcon?.UpdatePos();
        m_ExternalIcon?.UpdatePos();
        m_ExternalIconTmp?.UpdatePos();
        m_Route.UpdatePos();
        Arrange();
    }
}
