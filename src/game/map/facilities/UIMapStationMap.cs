using Brevant;
using Brevant.Net;

/// <summary>All stations and the rails between them. One finger drags the map; two fingers, or the mouse's wheel, zoom.</summary>
public class UIMapStationMap : ScrollArea
{
    /// <summary>Units of the map for each unit of a station's coordinates.</summary>
    const float Scale = 2;
    const float MapScaleMin = 0.3f,
        MapScaleMax = 2,
        PinchSpeed = 0.6f,
        WheelSpeed = 0.15f;
    const float PivotMoveDuration = 0.5f;

    Box m_RailRoot;
    Box m_StationRoot;
    UIMapStationRailItem m_RailItem;
    UIMapStationItem m_StationItem;

    readonly InputHandler m_InputHandler = new(ignoreUITouch: false);
    readonly Dictionary<int, UIMapStationItem> m_Stations = [];
    readonly Dictionary<(int, int), UIMapStationRailItem> m_Rails = [];

    [NonSerialized]
    StationWays m_Ways;

    [NonSerialized]
    Action<Transportation> m_OnSelect;
    float m_MapScale = 1;
    Tween? m_PivotTween;

    public void Setup(UIMapStation.StationInfo[] stations, StationRoute[] routes, Action<Transportation> onSelect)
    {
        m_OnSelect = onSelect;
        m_MapScale = Content.LocalScale.X;
        m_InputHandler.Regist(null, difference => Zoom(1 - difference * PinchSpeed));
        // Stations within reach are drawn on top, and above them the one where the player is.
        foreach (var station in stations.OrderByDescending(station => station.Type))
        {
            var item = m_Stations[station.Transportation.TransportationId] = m_StationItem.Copy(m_StationRoot.Object);
            item.Setup(station, station.Position2D * Scale, Select);
        }
        UIMapStationItem[] open =
        [
            .. m_Stations.Values.Where(item => item.Data.Type == UIMapStation.StationType.Destination),
        ];
        foreach (var item in open)
        foreach (var other in open.Where(other => other != item))
            item.Room = Math.Min(item.Room, Vector2.Distance(item.Place, other.Place));
        var departure = stations[0].Transportation.TransportationId;
        m_Ways = new StationWays(departure, routes, id => m_Stations[id].Place);
        foreach (var (from, to) in m_Ways.Rails)
        {
            var rail = m_Rails[(from, to)] = m_RailItem.Copy(m_RailRoot.Object);
            rail.Setup(m_Stations[from].Place, m_Stations[to].Place);
        }
        foreach (var station in stations.Where(station => station.Type == UIMapStation.StationType.Destination))
        foreach (var rail in m_Ways.To(station.Transportation.TransportationId))
            m_Rails[rail].Light();
        ApplyMapScale();
        Content.Anchored = PivotOf(m_Stations[departure].Place);
    }

    /// <summary>Selects a station that can be reached, by its number.</summary>
    public void Select(int station) => Select(m_Stations[station]);

    /// <summary>Shows where the story goes on; the player may still choose another station.</summary>
    public void SelectForStory(int station)
    {
        m_Stations[station].ShowStory();
        Select(station);
    }

    void Select(UIMapStationItem item)
    {
        Unselect();
        item.SetSelect(true);
        ApplyMapScale();
        foreach (var rail in m_Ways.To(item.Data.Transportation.TransportationId))
            m_Rails[rail].SetSelect(true);
        Stop();
        m_PivotTween?.Kill();
        var (from, to) = (Content.Anchored, PivotOf(item.Place));
        m_PivotTween = Tween
            .To(() => 0, share => Content.Anchored = Vector2.Lerp(from, to, share), 1, PivotMoveDuration, this)
            .Ease(Easing.OutCirc);
        m_OnSelect(item.Data.Transportation);
    }

    public void Unselect()
    {
        foreach (var item in m_Stations.Values)
            item.SetSelect(false);
        foreach (var rail in m_Rails.Values)
            rail.SetSelect(false);
    }

    public void SetEnableInput(bool isEnabled)
    {
        Enabled = isEnabled;
        m_InputHandler.SetEnable(isEnabled);
    }

    protected override void OnDestroyed() => m_InputHandler.Dispose();

    /// <summary>The content's position that puts this place in the middle of the screen.</summary>
    Vector2 PivotOf(Vector2 place) => -place * m_MapScale;

    public override void OnDragStart(Pointer pointer)
    {
        m_PivotTween?.Kill();
        base.OnDragStart(pointer);
    }

    public override void OnScroll(Pointer pointer) => Zoom(1 + pointer.Scroll.Y * WheelSpeed);

    /// <summary>Changes the scale; the place in the middle of the screen stays there.</summary>
    void Zoom(float times)
    {
        m_PivotTween?.Kill();
        var middle = -Content.Anchored / m_MapScale;
        m_MapScale = Math.Clamp(m_MapScale * times, MapScaleMin, MapScaleMax);
        Content.Anchored = PivotOf(middle);
        DragOrigin = Content.Anchored;
        ApplyMapScale();
    }

    /// <summary>Signs keep their size on the screen. Names are shown where there is room: first that of the player's station, then those of the selected one, the story's and the largest towns.</summary>
    void ApplyMapScale()
    {
        Content.LocalScale = new Vector3(m_MapScale);
        foreach (var rail in m_Rails.Values)
            rail.OnChangeMapScale(m_MapScale);
        List<Rect> taken = [.. m_Stations.Values.Where(item => item.IsNamed).Select(item => item.SignAt(m_MapScale))];
        foreach (
            var item in m_Stations
                .Values.Reverse()
                .OrderByDescending(item => item.Data.Type == UIMapStation.StationType.Departure)
                .ThenByDescending(item => item.IsSelected)
                .ThenByDescending(item => item.IsStory)
                .ThenByDescending(item => item.Data.IsLarge)
        )
            item.OnChangeMapScale(m_MapScale, taken);
    }
}
