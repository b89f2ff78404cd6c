using Brevant;
using Quorix.SimpleEvent;

/// <summary>The prompts over the robot's head: buttons for what can be done at this place.</summary>
public partial class UIMapOverhead : Component
{
    public enum Event
    {
        OnClickTreasureOpen = 0,

        /// <summary>With the facility's `FacilityInfo`.</summary>
        OnClickFacilityEnter = 1,
        OnClickFacilityExit = 2,
        OnClickFacilityShop = 3,
        OnClickMiniGameStart = 4,
        OnClickSideStory = 5,

        /// <summary>This and the two below: with the `argument` of `Open`.</summary>
        OnClickStationEnter = 6,
        OnClickStationRelease = 7,
        OnClickHeliportJump = 8,
        OnClickDelivery = 9,
        OnClickRescue = 10,

        /// <summary>Sent when a prompt has opened.</summary>
        OpenColliderAreaOverhead = 11,
        CloseAll = 12,
    }

    public enum PartsType
    {
        TreasureOpen = 0,
        FacilityEnter = 1,
        FacilityExit = 2,
        FacilityShop = 3,
        CasinoShop = 4,
        GameCenter = 5,
        SideStory = 6,
        StationEnter = 7,
        StationRelease = 8,
        HeliportJump = 9,
        Delivery = 10,
        Rescue = 11,
    }

    public enum OnelinePartsType
    {
        ProhibitedArea = 0,
        LockRank = 1,
        SlipArea = 2,
        CautionSink = 3,
        LockEpisode = 4,
        UnknownArea = 5,
        NonTerrainArea = 6,
    }

    public class OpenGameCenterParam
    {
        public int MiniGameType;
        public int Price;
        public bool IsEnoughCoin;
    }

    const string GAME_POSTER_PATH = "Textures/Map/MiniGame/Poster";

    /// <summary>Height above the robot's feet in world units: close above its head, so that talk beside the walk stays readable. It grows by `HEIGHT_PER_ANGLE` for each degree that the camera looks down.</summary>
    const float BaseHeight = 1.8f,
        HEIGHT_PER_ANGLE = 0.03f;

    /// <summary>The least height, for a camera that looks from low down: the robot's antenna ends there.</summary>
    const float HeadHeight = 2.5f;

    readonly List<SceneObject> m_PartsRoot = [];
    readonly List<SceneObject> m_OnelinePartsRoot = [];
    Box m_AnchorRoot;
    Box m_AnchormPivot;
    ImageBundleHelper m_GamePosterHelper;
    Text m_GamePriceText;
    Text m_FacilityName;
    Color m_EnoughColor,
        m_LackingColor;

    readonly List<SceneObject> m_ShowingUI = [];
    readonly object?[] m_Arguments = new object?[Enum.GetValues<PartsType>().Length];
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    MapManager m_Map;

    /// <summary>Call it once the robot is there.</summary>
    public void Setup(MapManager map)
    {
        m_Map = map;
        CloseAll();
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        foreach (var line in m_OnelinePartsRoot)
            line.Get<AnimEventReceiver>()!
                .UpdateTrigger(name =>
                {
                    if (name == "Closed")
                        line.ActiveSelf = false;
                });
    }

    /// <summary>Opens a prompt and closes all others, except that those of a facility's door and counter may be open together. `argument` is sent with the event of the prompt's tap.</summary>
    public void Open(PartsType part, object? argument = null)
    {
        if (part is not (PartsType.FacilityExit or PartsType.FacilityShop))
            CloseAll();
        if (part != PartsType.Rescue)
            m_Dispatcher?.Dispatch(Event.OpenColliderAreaOverhead);
        m_Arguments[(int)part] = argument;
        if (argument is MapFacilityBehavior.FacilityInfo facility)
            m_FacilityName.Value = facility.Data.Name;
        var root = m_PartsRoot[(int)part];
        root.ActiveSelf = true;
        if (!m_ShowingUI.Contains(root))
            m_ShowingUI.Add(root);
    }

    [EventHandler(MapFacilityManager.Event.NearGameCenter)]
    public void OpenGameCenter(OpenGameCenterParam game)
    {
        Open(PartsType.GameCenter, game);
        m_GamePosterHelper.Load(GAME_POSTER_PATH, game.MiniGameType.ToString());
        m_GamePriceText.Value = game.Price.ToString();
        m_GamePriceText.Color = game.IsEnoughCoin ? m_EnoughColor : m_LackingColor;
    }

    /// <summary>Closes the prompt of a place that the robot has left. Others stay open.</summary>
    public void Close(PartsType part)
    {
        var root = m_PartsRoot[(int)part];
        root.ActiveSelf = false;
        if (m_ShowingUI.Remove(root) && m_ShowingUI.Count == 0)
            m_Dispatcher?.Dispatch(Event.CloseAll);
    }

    /// <summary>Closes the oldest prompt, since the robot has left its door or counter; newer ones stay.</summary>
    public void ClosePrev()
    {
        if (m_ShowingUI.Count == 0)
            return;
        m_ShowingUI[0].ActiveSelf = false;
        m_ShowingUI.RemoveAt(0);
        if (m_ShowingUI.Count == 0)
            m_Dispatcher?.Dispatch(Event.CloseAll);
    }

    public void CloseAll()
    {
        foreach (var root in m_PartsRoot)
            root.ActiveSelf = false;
        m_ShowingUI.Clear();
        m_Dispatcher?.Dispatch(Event.CloseAll);
    }

    /// <summary>Hides the open prompts without closing them.</summary>
    public void Hide(bool isHidden) => m_AnchorRoot.Object.ActiveSelf = !isHidden;

    /// <summary>Shows a line that needs no answer. `text` replaces the one of the template.</summary>
    public void OpenOneline(OnelinePartsType line, string? text = null)
    {
        var root = m_OnelinePartsRoot[(int)line];
        if (text is not null)
            root.GetInChildren<Text>(true)!.Value = text;
        if (root.ActiveSelf)
            return;
        root.ActiveSelf = true;
        root.Get<Animator>()!.SetTrigger("Open");
    }

    public void CloseOneline(OnelinePartsType line)
    {
        if (m_OnelinePartsRoot[(int)line] is { ActiveSelf: true } root)
            root.Get<Animator>()!.SetTrigger("Close");
    }

    public void CloseOneline()
    {
        foreach (var line in Enum.GetValues<OnelinePartsType>())
            CloseOneline(line);
    }

    public void OnClickTreasureOpen() => Tell(Event.OnClickTreasureOpen);

    public void OnClickFacilityEnter() => Tell(Event.OnClickFacilityEnter, PartsType.FacilityEnter);

    public void OnClickFacilityExit() => Tell(Event.OnClickFacilityExit);

    public void OnClickFacilityShop() => Tell(Event.OnClickFacilityShop);

    public void OnClickMiniGameStart() => Tell(Event.OnClickMiniGameStart);

    public void OnClickSideStory() => Tell(Event.OnClickSideStory, PartsType.SideStory);

    public void OnClickStationEnter() => Tell(Event.OnClickStationEnter, PartsType.StationEnter);

    public void OnClickStationRelease() => Tell(Event.OnClickStationRelease, PartsType.StationRelease);

    public void OnClickHeliportJump() => Tell(Event.OnClickHeliportJump, PartsType.HeliportJump);

    public void OnClickDelivery() => Tell(Event.OnClickDelivery);

    public void OnClickRescue()
    {
        CloseOneline(OnelinePartsType.ProhibitedArea);
        CloseOneline(OnelinePartsType.SlipArea);
        Tell(Event.OnClickRescue);
    }

    void Tell(Event happening)
    {
        CloseAll();
        m_Dispatcher?.Dispatch(happening);
    }

    void Tell(Event happening, PartsType part)
    {
        CloseAll();
        m_Dispatcher?.Dispatch((object)happening, m_Arguments[(int)part]);
    }

    protected override void OnLateFrame()
    {
        if (m_Dispatcher is null || m_ShowingUI.Count == 0 && !m_OnelinePartsRoot.Exists(line => line.ActiveSelf))
            return;
        var camera = m_Map.MainCamera;
        var pitch = camera.Transform.LocalAngles.X;
        var up = Vector3.Transform(Vector3.UnitY, Rotations.Around(camera.Transform.Right, pitch));
        var robot = m_Map.PlayerManager.Chara!.Transform.Position;
        var point = robot + up * Math.Max(HeadHeight, BaseHeight + HEIGHT_PER_ANGLE * pitch);
        if (m_AnchorRoot.Locate(point, camera, out var at))
            m_AnchormPivot.LocalPosition = new Vector3(at, 0);
    }
}
