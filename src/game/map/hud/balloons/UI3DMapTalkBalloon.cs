using Brevant;

/// <summary>The sign over a person who has something to tell.</summary>
public class UI3DMapTalkBalloon : UI3DMapBalloon
{
    public const string AssetPath = "UI3D/UI3DMapTalkBalloon";

    /// <summary>World units above the feet.</summary>
    const float Height = 5;

    Text m_NameText;

    [NonSerialized]
    Transform m_Speaker;

    public override Vector3 Position => m_Speaker.Position + Height * Vector3.UnitY;

    protected override bool IsShownFrom(bool isNear) => true;

    public void Setup(Component speaker, string name)
    {
        m_Speaker = speaker.Transform;
        m_NameText.Value = name;
        Setup(speaker, 0);
    }
}
