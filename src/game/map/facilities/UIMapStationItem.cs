using Brevant;

/// A station on the map of rails.
public class UIMapStationItem : Component
{
    Button m_Button;
    SceneObject m_TouchArea;
    Image m_Dot;
    SceneObject m_Name;
    Text m_NameText;
    SceneObject m_Selected;
    Color m_HereColor,
        m_OpenColor,
        m_ClosedColor;

    [field: NonSerialized]
    public UIMapStation.StationInfo Data { get; private set; }

    /// On the map.
    public Vector2 Place { get; private set; }

    bool IsNamed => Data.Type is UIMapStation.StationType.Departure or UIMapStation.StationType.Destination;

    public void Setup(UIMapStation.StationInfo data, Vector2 place, Action<UIMapStationItem> onClick)
    {
        (Data, Place) = (data, place);
        Transform.LocalPosition = new Vector3(place, 0);
        m_NameText.Value = data.Transportation.Name;
        m_Dot.Color = data.Type switch
        {
            UIMapStation.StationType.Departure => m_HereColor,
            UIMapStation.StationType.Unrelease => m_ClosedColor,
            _ => m_OpenColor,
        };
        if (!IsNamed)
            m_Dot.Transform.LocalScale *= 0.6f;
        m_TouchArea.ActiveSelf = data.Type == UIMapStation.StationType.Destination;
        m_Name.ActiveSelf = IsNamed;
        m_Button.Clicked += () => onClick(this);
        SetSelect(false);
    }

    public void SetSelect(bool isSelected)
    {
        m_Selected.ActiveSelf = isSelected;
        if (isSelected)
            Object.Order = Object.Parent!.Children.Count - 1;
    }

    /// It keeps its size on the screen. The name is left out where others have taken its room.
    public void OnChangeMapScale(float scale, List<Rect> taken)
    {
        Transform.LocalScale = new Vector3(1 / scale);
        if (!IsNamed)
            return;
        var size = m_Name.Get<Box>()!.Size;
        var room = new Rect(Place.X * scale - size.X / 2, Place.Y * scale - size.Y / 2, size.X, size.Y);
        m_Name.ActiveSelf = !taken.Exists(room.Overlaps);
        if (m_Name.ActiveSelf)
            taken.Add(room);
    }
}
