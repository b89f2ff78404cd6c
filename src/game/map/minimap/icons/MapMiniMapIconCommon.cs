using IconType = MiniMapIconManager.IconType;

namespace Brevant;

/// <summary>An icon on the folding map. It keeps its place on the map while the map moves.</summary>
public class MapMiniMapIconCommon : Component
{
    const float SignRadius = 26,
        Gap = 6;

    /// <summary>Free room between two names side by side, which would otherwise read as one.</summary>
    const float NameGap = 12;

    Button? m_IconButton;
    SceneObject? m_DestinationFrame;
    Text? m_IconName;

    /// <summary>The visible part of the icon, hidden where a more important icon needs the room.</summary>
    Box? m_Body;

    protected MiniMapIconManager.MiniMapIconParam m_Param { get; private set; }
    MiniMapView m_View;
    Vector3 m_IconPos;
    float m_NameBelow;

    public MapIconManager.IconParam IconParam { get; private set; }
    public IconType IconType => m_Param.IconType;

    public int Weight => m_Param.Weight;

    /// <summary>True when the icon's place is the destination.</summary>
    public bool IsTarget { get; private set; }

    /// <summary>The area that the icon keeps free around itself, in the coordinates of the box with all icons.</summary>
    public Rect Room => Around(SignRadius + Gap);

    /// <summary>The disc alone, which no name may cover.</summary>
    public Rect Sign => Around(SignRadius);

    /// <summary>True if the icon is always shown, also where icons overlap.</summary>
    public virtual bool IsNeeded => IsTarget;

    Rect Around(float radius) =>
        new(Transform.LocalPosition.X - radius, Transform.LocalPosition.Y - radius, radius * 2, radius * 2);

    /// <summary>The name below the icon; empty for icons without one.</summary>
    public string Name => m_IconName?.Value ?? "";

    /// <summary>The area of the name, which may have two lines, below the disc or above it.</summary>
    public Rect NameRoom(bool isAbove)
    {
        var size = m_IconName!.PreferredSize;
        size.X = MathF.Min(size.X, m_IconName.Box.Size.X) + NameGap;
        var place = Transform.LocalPosition;
        return new Rect(place.X - size.X / 2, place.Y + (isAbove ? SignRadius : -SignRadius - size.Y), size.X, size.Y);
    }

    public void ShowName(bool isAbove)
    {
        m_IconName!.Enabled = true;
        m_IconName.AlignVertical = isAbove ? TextAlign.End : TextAlign.Start;
        m_IconName.Box.Anchored = m_IconName.Box.Anchored with
        {
            Y = isAbove ? m_NameBelow + (SignRadius * 2 + m_IconName.Box.Size.Y) : m_NameBelow,
        };
    }

    public void HideName()
    {
        m_IconName?.Enabled = false;
    }

    public virtual void Setup(MiniMapIconManager.MiniMapIconParam param, MiniMapView view)
    {
        m_Param = param;
        m_View = view;
        IconParam = new()
        {
            LocationType = param.LocationType,
            IconId = param.IconId,
            Name = param.Name,
            LatLng = param.LatLng,
            Param = param.Data,
        };
        m_IconButton?.Clicked += OnClickIcon;
        m_NameBelow = m_IconName?.Box.Anchored.Y ?? 0;
        if (param.Name != "")
            SetName(param.Name);
        MoveTo(param.LatLng);
    }

    public void SetName(string name)
    {
        m_IconName?.Value = name;
    }

    protected void SetTone(Color color)
    {
        m_IconName?.Color = color;
    }

    public void MoveTo(LatLng place)
    {
        m_IconPos = m_View.PositionOf(place);
        UpdatePos();
    }

    public virtual void UpdatePos() => Transform.LocalPosition = new Vector3(m_View.Locate(m_IconPos), 0);

    /// <summary>Moves the icon to one side of another one's area, until its position is updated again.</summary>
    public void StandBeside(Rect room, Vector2 side) =>
        Transform.LocalPosition = new(room.Center + side * ((Room.Size + room.Size) / 2 + Vector2.One), 0);

    /// <summary>Marks the icon as the destination or not. The caller sets its drawing order.</summary>
    public void ActivateDestination(bool isTarget)
    {
        IsTarget = isTarget;
        m_DestinationFrame?.ActiveSelf = isTarget;
    }

    public bool IsSeen => m_Body?.Object.Active == true;

    /// <summary>Hides the icon where a more important one needs the room, or shows it again.</summary>
    public void GiveWay(bool isHidden)
    {
        m_Body?.Object.ActiveSelf = !isHidden;
    }

    protected virtual bool IsClickEnable => m_Param.IsClickCondition?.Invoke() != false;

    void OnClickIcon()
    {
        if (IsClickEnable)
            m_Param.OnClickIcon?.Invoke(IconParam);
    }

    protected void DisableButton()
    {
        m_IconButton?.Interactable = false;
    }
}
