namespace Brevant.Live.Service;

/// <summary>How long the thieves may still steal. The last ten seconds stand large in the middle and are heard, and the list of the best gives way to them.</summary>
public class KingdomRestTimeUI : CountDownUI
{
    const int Large = 10;

    Text m_RestTimeLast10;
    SceneObject m_Best;

    protected override string Write(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    protected override void Tick(int count)
    {
        var isLast = count is > 0 and <= Large;
        m_RestTimeLast10.Object.ActiveSelf = isLast;
        m_Best.ActiveSelf = !isLast;
        if (!isLast)
            return;
        m_RestTimeLast10.Value = $"{count}";
        m_RestTimeLast10.Transform.LocalScale = new Vector3(1.4f, 1.4f, 1);
        m_RestTimeLast10.Transform.ScaleTo(Vector3.One, .3f).Ease(Easing.OutBack);
        SoundManager.I.PlaySe(
            count switch
            {
                1 => SoundId.SE.KingdomCountdown01,
                2 => SoundId.SE.KingdomCountdown02,
                3 => SoundId.SE.KingdomCountdown03,
                _ => SoundId.SE.KingdomCountdownCommon,
            }
        );
    }
}
