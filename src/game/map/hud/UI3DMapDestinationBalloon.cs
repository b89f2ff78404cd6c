/// <summary>The flag over the player's destination.</summary>
public class UI3DMapDestinationBalloon : Component
{
    public const string AssetPath = "UI3D/UI3DMapDestinationBalloon";

    /// <summary>The area that the flag covers, relative to the place on the screen.</summary>
    static readonly Rect s_Paper = new(-44, 24, 88, 88);

    Box m_RectTransform;
    Box m_BalloonRoot;
    Animator m_Anim;

    public void Init() => ShowBalloon(false);

    protected void SetSize(float size) => m_BalloonRoot.LocalScale = Vector3.One * size;

    public void ShowBalloon(bool isShow) => m_Anim.SetBool("Shown", isShow);

    /// <summary>Hangs the flag above a place of the world, and hides it while the camera looks elsewhere.</summary>
    public void UpdatePos(Vector3 place, Camera camera)
    {
        var isAhead = m_RectTransform.Locate(place, camera, out var at);
        m_BalloonRoot.Object.ActiveSelf = isAhead;
        ShowBalloon(true);
        if (isAhead)
            m_BalloonRoot.LocalPosition = new Vector3(Brevant.UI3DMapBalloon.BelowButtons(m_RectTransform, at), 0);
    }

    /// <summary>The part of the screen that the flag would cover over this place; null when the place isn't in view.</summary>
    public Rect? AreaAt(Vector3 place, Camera camera)
    {
        if (!m_RectTransform.Locate(place, camera, out var at))
            return null;
        at = Brevant.UI3DMapBalloon.BelowButtons(m_RectTransform, at);
        return s_Paper with { X = at.X + s_Paper.X, Y = at.Y + s_Paper.Y };
    }
}
