/*
 * Links the map's radio button and the radio screen to MapRadioManager. Open pushes the screen and
 * hands it Operate and Close as callbacks; Operate switches the manager, which calls ShowPlaying
 * back to bring button, list entry and screen into line. The manager also calls OnFrame to turn
 * the record. MapRadioManager.IsOn is the state that all of this reads.
 */
using Brevant;

/// <summary>The radio's button and its screen: they show what the radio does, and the player tells it there what to do.</summary>
public class MapRadioUIController
{
    const string TopIconAssetPath = "Textures/Map/Radio/Vtalk_001";

    readonly MapRadioManager m_Mgr;
    readonly MapManager m_Map;

    /// <summary>The radio's one show, and one that is still to come.</summary>
    readonly RadioMainItemListInfo[] m_RadioItemListInfo =
    [
        new()
        {
            IsRelease = true,
            Title = "ヴェロトーク",
            CharasName = "たみろ・セルヴィナ・イルヴェ",
            Time = MessageDataManager.I.GetMessage(MessageId.MapData.RadioAllLength),
            TopIconAssetPath = TopIconAssetPath,
        },
        new(),
    ];
    /// <summary>
    /// Set by the callback of Push and null again after Pop, so each use has to check that the
    /// screen exists.
    /// </summary>
    UIMapRadioMain? m_UIRadioMain;
    /// <summary>
    /// IsOn at the moment of opening; Close compares with it.
    /// </summary>
    bool m_IsPlayWhenOpened;

    public MapRadioUIController(MapRadioManager manager, MapManager map)
    {
        // Both fields come first, since Button is read through m_Map.
        m_Mgr = manager;
        m_Map = map;
        Button.Init(Open);
        Button.ApplyIcon(TopIconAssetPath);
        ShowPlaying(MapRadioManager.IsOn);
    }

    UIMapRadioButton Button => m_Map.MainScreen.RadioButton;

    public void ShowButton(bool isShown) => Button.Activate(isShown);

    public void ShowPlaying(bool isPlaying)
    {
        // Kept in the list entry too, so that a screen opened later starts in the right state.
        m_RadioItemListInfo[0].IsPlaying = isPlaying;
        Button.Play(isPlaying);
        if (m_UIRadioMain.Exists())
            m_UIRadioMain.ShowPlaying(isPlaying);
    }

    public void OnFrame()
    {
        if (MapRadioManager.IsOn && m_UIRadioMain.Exists())
            m_UIRadioMain.Rotation();
    }

    public void Open()
    {
        m_IsPlayWhenOpened = MapRadioManager.IsOn;
        m_Map.Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        m_Map.UIManager.Push<UIMapRadioMain>(
            UIMapRadioMain.AssetPath,
            new UIMapRadioMainParam
            {
                RadioItemInfoList = m_RadioItemListInfo,
                OnClickPlay = Operate,
                OnClickClose = Close,
            },
            screen => m_UIRadioMain = screen
        );
    }

    void Operate()
    {
        if (MapRadioManager.IsOn)
            m_Mgr.StopRadio();
        else
            m_Mgr.PlayRadio();
    }

    /// <summary>Closes the screen. The server is told only when the player has switched the radio on or off.</summary>
    void Close()
    {
        // Only the end state counts: on, off and on again sends nothing. After a real change the
        // screen stays until the request completes.
        if (MapRadioManager.IsOn == m_IsPlayWhenOpened)
            Pop();
        else
            MapNetworkRadioChangeControl.Request(
                new MapNetworkRadioChangeControlParam { IsPlay = MapRadioManager.IsOn, OnComplete = _ => Pop() }
            );
    }

    void Pop() =>
        m_Map.UIManager.Pop(() =>
        {
            // Dropped once the pop is done, so that ShowPlaying and OnFrame leave the closed
            // screen alone.
            m_UIRadioMain = null;
            m_Map.Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI);
        });
}
