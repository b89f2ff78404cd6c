/// <summary>The level of a BOSS, and how much of him is still tied up.</summary>
public class UI3DMapEnemyHitPoint : Component
{
    public const string AssetPath = "UI3D/UI3DMapEnemyHitPoint";
    const float BarSeconds = 0.3f;

    Box m_RectTransform;
    Box m_Root;
    Box m_HPValueImage;
    Text m_Level;

    public void Init(int level) => m_Level.Value = $"{level}";

    /// <summary>Hangs the bar over a place of the world, and hides it while the camera looks elsewhere.</summary>
    public void UpdateHPGaugePos(Vector3 place, Camera camera)
    {
        m_Root.Object.ActiveSelf = m_RectTransform.Locate(place, camera, out var at);
        m_Root.LocalPosition = new Vector3(Brevant.UI3DMapBalloon.BelowButtons(m_RectTransform, at), 0);
    }

    /// <summary>`ratio` is 1 at first, and 0 when he is free.</summary>
    public void UpdateHPValue(float ratio) => m_HPValueImage.ScaleTo(new Vector3(ratio, 1, 1), BarSeconds);
}
