/// <summary>Where and how the sign of a nationwide BOSS is drawn. `Pos` is a place in its box, with the depth before the camera.</summary>
public record UI3DMapNationalwideEnemyIconParam(Vector3 Pos, string RemainTimeText, float ScaleValue);

/// <summary>The sign over a BOSS whom the whole country fights, with the time that is left.</summary>
public class UI3DMapNationalwideEnemyIcon : Component
{
    public const string AssetPath = "UI3D/UI3DMapNationalEnemyIcon";

    Box m_IconRoot;
    Text m_RemainTime;

    public void Initialize(UI3DMapNationalwideEnemyIconParam param) => OnUpdate(param);

    public void OnUpdate(UI3DMapNationalwideEnemyIconParam param)
    {
        m_IconRoot.Object.ActiveSelf = param.Pos.Z >= 0;
        m_IconRoot.LocalPosition = param.Pos with { Z = 0 };
        m_IconRoot.LocalScale = Vector3.One * param.ScaleValue;
        m_RemainTime.Value = param.RemainTimeText;
    }
}
