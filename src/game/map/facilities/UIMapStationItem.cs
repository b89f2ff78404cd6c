/// <summary>A station on the map of rails.</summary>
public class UIMapStationItem : Component
{
    /// <summary>Units of the canvas. A name stands so far below or above its station, farther from the ring of the selected one, or with a gap beside its sign.</summary>
    const float NameDrop = 38,
        SelectedDrop = 46,
        NameHeight = 30,
        NameGap = 6,
        DotSize = 28,
        RingSize = 60,
        TouchSize = 100;

    /// <summary>The side of a touch area for each unit to the next station. A larger one could cover that station's dot.</summary>
    const float TouchShare = 1.4f;

    Button m_Button;
    SceneObject m_TouchArea;
    Image m_Dot;
    Text m_NameText;
    SceneObject m_Selected;
    SceneObject m_StoryFlag;
    Color m_HereColor,
        m_OpenColor,
        m_ClosedColor;

    Vector2 m_NameBelow;

    [field: NonSerialized]
    public UIMapStation.StationInfo Data { get; private set; }

    /// <summary>Where the station lies on the map.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>Units of the map to the next station that can be touched.</summary>
    public float Room { get; set; } = float.PositiveInfinity;

    public bool IsSelected => m_Selected.ActiveSelf;

    /// <summary>The story goes on here.</summary>
    public bool IsStory => m_StoryFlag.ActiveSelf;

    public bool IsNamed => Data.Type is UIMapStation.StationType.Departure or UIMapStation.StationType.Destination;

    public void Setup(UIMapStation.StationInfo data, Vector2 place, Action<UIMapStationItem> onClick)
    {
        Data = data;
        Place = place;
        Transform.LocalPosition = new Vector3(place, 0);
        m_NameText.Value = data.Transportation.Name;
        m_NameBelow = m_NameText.Box.Anchored;
        m_Dot.Color = data.Type switch
        {
            UIMapStation.StationType.Departure => m_HereColor,
            UIMapStation.StationType.Unrelease => m_ClosedColor,
            _ => m_OpenColor,
        };
        if (!IsNamed)
            m_Dot.Transform.LocalScale *= 0.6f;
        m_TouchArea.ActiveSelf = data.Type == UIMapStation.StationType.Destination;
        m_NameText.Object.ActiveSelf = IsNamed;
        m_Button.Clicked += () => onClick(this);
        SetSelect(false);
    }

    public void SetSelect(bool isSelected)
    {
        m_Selected.ActiveSelf = isSelected;
        // Its ring lies over all others, but below the name of the player's own station, which is the last.
        if (isSelected)
            Object.Order = Object.Parent!.Children.Count - 2;
    }

    public void ShowStory() => m_StoryFlag.ActiveSelf = true;

    /// <summary>What the station's sign covers at this scale of the map.</summary>
    public Rect SignAt(float scale)
    {
        var size = IsSelected ? RingSize : DotSize;
        var at = Place * scale;
        return new Rect(at.X - size / 2, at.Y - size / 2, size, size);
    }

    /// <summary>Keeps the station's size on the screen, and puts its name where it covers nothing in `taken`: below it, else above or beside it. Without such a place only the names stay that are looked for most.</summary>
    public void OnChangeMapScale(float scale, List<Rect> taken)
    {
        Transform.LocalScale = new Vector3(1 / scale);
        m_TouchArea.Transform.LocalScale = new Vector3(Math.Min(Room * scale * TouchShare / TouchSize, 1));
        if (!IsNamed)
            return;
        var sign = SignAt(scale);
        var size = new Vector2(m_NameText.SizeOf(m_NameText.Value).X, NameHeight);
        var beside = (sign.Width + size.X) / 2 + NameGap;
        var drop = IsSelected ? SelectedDrop : NameDrop;
        Vector2[] ways = [new(0, -drop), new(0, drop), new(-beside, 0), new(beside, 0)];
        Rect NameAt(Vector2 way)
        {
            var corner = sign.Center + way - size / 2;
            return new(corner.X, corner.Y, size.X, size.Y);
        }
        var free = Array.FindIndex(ways, way => !taken.Exists(other => other != sign && NameAt(way).Overlaps(other)));
        m_NameText.Object.ActiveSelf =
            free >= 0 || IsSelected || IsStory || Data.IsLarge || Data.Type == UIMapStation.StationType.Departure;
        if (!m_NameText.Object.ActiveSelf)
            return;
        var chosen = ways[Math.Max(free, 0)];
        m_NameText.Box.Anchored = m_NameBelow + chosen + new Vector2(0, NameDrop);
        taken.Add(NameAt(chosen));
    }
}
