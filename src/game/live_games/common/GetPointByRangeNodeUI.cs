namespace Brevant.Live.Service;

/// <summary>One range of scores.</summary>
public class GetPointByRangeNodeUI : Component
{
    const float FlashAnimTime = .5f,
        ScoreCheckDelayTime = 2;
    const int Flashes = 3;

    public Color FlashImgDefaultColor = new(1, 1, 1, 0);
    Text m_TargetScore,
        m_GetPoint;
    Image m_FlashImg;

    public void Set(string title, int point)
    {
        m_TargetScore.Value = title;
        m_GetPoint.Value = $"{point}pt";
        m_FlashImg.Color = FlashImgDefaultColor;
    }

    /// <summary>Flashes to white and back, and to white again, where it stays.</summary>
    public void Flash(Action? onComplete) =>
        m_FlashImg
            .ColorTo(Color.White, FlashAnimTime)
            .Loops(Flashes, LoopKind.BackAndForth)
            .OnComplete(() => Tween.Call(ScoreCheckDelayTime, () => onComplete?.Invoke(), this));
}
