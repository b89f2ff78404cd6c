namespace Brevant;

/// <summary>A sign over a place of the world. It is smaller the farther away it is, and hidden behind hills.</summary>
public abstract class UI3DMapBalloon : Component
{
    const float CHECK_VISIBLE_INTERVAL = 1,
        ClosingSeconds = 0.12f,
        ButtonsAndSign = 262;

    /// <summary>Sizes of the town's name (upper left corner) and of the buttons (upper right corner), which balloons avoid.</summary>
    static readonly Vector2 s_Plate = new(220, 232),
        s_Buttons = new(116, 640);

    /// <summary>How fast a covered sign shrinks: share of its size in a second.</summary>
    const float MakingRoom = 6;

    /// <summary>World units from which on the sign has its smallest scale, in which one can still read it.</summary>
    protected float m_FarDistance = 500,
        m_MinScale = 0.55f;

    Box m_RectTransform;
    Box m_BalloonRoot;
    Animator m_Anim;
    float m_LastCheckVisibleTime = float.MinValue;

    /// <summary>Goes from 1 to 0 while a nearer sign covers this one.</summary>
    float m_Room = 1;
    bool m_IsHide;

    /// <summary>The id of the place over which it hangs.</summary>
    public object ID { get; private set; }

    /// <summary>The town that it belongs to; 0 for none.</summary>
    public int CityID { get; private set; }

    public abstract Vector3 Position { get; }

    /// <summary>Whether the sign shows while the robot is near the place, or away from it.</summary>
    protected virtual bool IsShownFrom(bool isNear) => isNear;

    protected void Setup(object id, int cityId)
    {
        ID = id;
        CityID = cityId;
        ShowBalloon(false);
    }

    public void ShowBalloon(bool isShow) => m_BalloonRoot.Object.ActiveSelf = isShow;

    public virtual void OnUpdate() { }

    /// <summary>`taken` has the areas of the screen that nearer signs cover. A sign that overlaps them shrinks.</summary>
    public void UpdatePos(Camera camera, List<Rect> taken)
    {
        var place = Position;
        CheckVisible(camera.Transform.Position, place);
        var isAhead = m_RectTransform.Locate(place, camera, out var at);
        ShowBalloon(isAhead && !m_IsHide);
        if (!isAhead)
            return;
        var depth = camera.Transform.PointToLocal(place).Z;
        var scale = Math.Clamp(1 - depth / m_FarDistance, m_MinScale, 1);
        at = BelowButtons(m_RectTransform, at);
        m_BalloonRoot.LocalPosition = new Vector3(at, 0);
        var isFree = m_IsHide || TakeRoom(at, scale, taken);
        m_Room = Math.Clamp(m_Room + (isFree ? MakingRoom : -MakingRoom) * Clock.Delta, 0, 1);
        m_BalloonRoot.LocalScale = new Vector3(scale * m_Room);
    }

    /// <summary>The area of the screen that something of this size covers around a place; null when the place isn't in view.</summary>
    public Rect? AreaAround(Vector3 place, Camera camera, Vector2 size) =>
        m_RectTransform.Locate(place, camera, out var at)
            ? new Rect(at.X - size.X / 2, at.Y - size.Y / 2, size.X, size.Y)
            : null;

    bool TakeRoom(Vector2 at, float scale, List<Rect> taken)
    {
        var face = (Box)m_BalloonRoot.Object.Children[0].Transform;
        var (corner, size) = (face.Rect.Position + new Vector2(face.LocalPosition.X, face.LocalPosition.Y), face.Size);
        var area = new Rect(at.X + corner.X * scale, at.Y + corner.Y * scale, size.X * scale, size.Y * scale);
        var screen = m_RectTransform.Rect;
        if (area.X < screen.X + s_Plate.X && area.Top > screen.Top - s_Plate.Y)
            return false;
        if (area.Right > screen.Right - s_Buttons.X && area.Top > screen.Top - s_Buttons.Y)
            return false;
        foreach (var other in taken)
            if (area.Overlaps(other))
                return false;
        if (face.LocalScale.X > 0)
            taken.Add(area);
        return true;
    }

    /// <summary>Lowers a position on the screen so far that a sign there stays below the upper buttons.</summary>
    public static Vector2 BelowButtons(Box screen, Vector2 at) =>
        at with
        {
            Y = MathF.Min(at.Y, screen.Rect.Top - ButtonsAndSign),
        };

    void CheckVisible(Vector3 eye, Vector3 place)
    {
        if (Clock.Time - m_LastCheckVisibleTime < CHECK_VISIBLE_INTERVAL)
            return;
        m_LastCheckVisibleTime = Clock.Time;
        m_IsHide = Physics.Ray(eye, place - eye, out _, Vector3.Distance(eye, place), GoogleMapManager.TerrainMask);
    }

    public void PlayAnim(bool isNear) => m_Anim.SetBool("Shown", IsShownFrom(isNear));

    /// <summary>Removes the sign once it has closed.</summary>
    public void Remove()
    {
        m_Anim.SetBool("Shown", false);
        Object.Destroy(ClosingSeconds);
    }
}
