using IconType = MiniMapIconManager.IconType;

namespace Brevant;

/// A sticker on the folding map. It stays on its place while the map moves below the screen.
public class MapMiniMapIconCommon : Component
{
    Button? m_IconButton;
    SceneObject? m_DestinationFrame;
    Text? m_IconName;

    /// What makes room for the greater one, where two meet.
    Box? m_Body;

    protected MiniMapIconManager.MiniMapIconParam m_Param { get; private set; }
    MiniMapView m_View;
    Vector3 m_IconPos;

    public MapIconManager.IconParam IconParam { get; private set; }
    public IconType IconType => m_Param.IconType;

    public int Weight => m_Param.Weight;

    /// It is where the player wants to go.
    public bool IsTarget { get; private set; }

    /// The drawn part, in the box that holds all icons.
    public Rect Room =>
        m_Body == null
            ? default
            : new Rect(
                Transform.LocalPosition.X - m_Body.Size.X / 2,
                Transform.LocalPosition.Y - m_Body.Size.Y / 2,
                m_Body.Size.X,
                m_Body.Size.Y
            );

    /// The name below it, which may have two lines; nothing while it has none.
    public Rect NameRoom
    {
        get
        {
            if (m_Body == null || m_IconName is not { Value.Length: > 0 } name)
                return default;
            var box = name.Box.Size;
            var size = name.PreferredSize with { X = MathF.Min(name.PreferredSize.X, box.X) };
            var below = Transform.LocalPosition.Y - m_Body.Size.Y / 2 + box.Y / 2;
            return new Rect(Transform.LocalPosition.X - size.X / 2, below - size.Y, size.X, size.Y);
        }
    }

    public void ShowName(bool isShown)
    {
        if (m_IconName != null)
            m_IconName.Enabled = isShown;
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
        if (m_IconButton != null)
            m_IconButton.Clicked += OnClickIcon;
        SetName(param.Name);
        MoveTo(param.LatLng);
    }

    public void SetName(string name)
    {
        if (m_IconName != null)
            m_IconName.Value = name;
    }

    protected void SetTone(Color color)
    {
        if (m_IconName != null)
            m_IconName.Color = color;
    }

    public void MoveTo(LatLng place)
    {
        m_IconPos = m_View.PositionOf(place);
        UpdatePos();
    }

    public virtual void UpdatePos() => Transform.LocalPosition = new Vector3(m_View.Locate(m_IconPos), 0);

    /// To the left of it, until it is moved again.
    public void StandBeside(MapMiniMapIconCommon other) =>
        Transform.LocalPosition =
            other.Transform.LocalPosition - new Vector3((Room.Width + other.Room.Width) / 2, 0, 0);

    /// The caller puts it among the others of its kind, or above all.
    public void ActivateDestination(bool isTarget)
    {
        IsTarget = isTarget;
        if (m_DestinationFrame != null)
            m_DestinationFrame.ActiveSelf = isTarget;
    }

    public bool IsSeen => m_Body?.Object.ActiveSelf == true;

    /// Room for a greater one.
    public void GiveWay(bool isHidden)
    {
        if (m_Body != null)
            m_Body.Object.ActiveSelf = !isHidden;
    }

    protected virtual bool IsClickEnable => m_Param.IsClickCondition?.Invoke() != false;

    void OnClickIcon()
    {
        if (IsClickEnable)
            m_Param.OnClickIcon?.Invoke(IconParam);
    }

    protected void DisableButton()
    {
        if (m_IconButton != null)
            m_IconButton.Interactable = false;
    }
}
