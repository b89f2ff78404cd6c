using System.Collections;
using Brevant.Net;

namespace Brevant.Live.Service;

/// <summary>How all have voted: a circle that fills answer by answer, with a line for each, and at the end whether the player stood apart.</summary>
public class MinorityResult : Component
{
    const string SelectedNameFormat = "<color=#{0}>{1}</color>",
        NoChoice = "選択していません",
        NoColor = "FFFFFF";
    const float GraphSeconds = 1,
        BannerSeconds = 3;

    Text m_SelectedText;

    /// <summary>Items by the place in the ranking; the other items belong to the answers.</summary>
    MinorityResultDetailItem[] m_DetailItem;
    Image[] m_Graph;
    SceneObject[] m_Bar;
    SceneObject m_Itan,
        m_Futsu;
    Sprite[] m_SelectedBgSprite;

    /// <summary>The answers in the order in which the circle fills; then for each answer its share in percent, as a number and as text, and its `LiveGameMinorityStatusType`.</summary>
    public record AnimationParam(
        int[] DescendingOrders,
        float[] Percentages,
        string[] PercentageStrings,
        int[] Minorities
    );

    public void Play(MinorityUI.ResultParam param, Action onComplete)
    {
        Object.ActiveSelf = true;
        m_Itan.ActiveSelf = m_Futsu.ActiveSelf = false;
        foreach (var graph in m_Graph)
            graph.Object.ActiveSelf = false;
        foreach (var bar in m_Bar)
            bar.ActiveSelf = false;
        foreach (var item in m_DetailItem)
            item.Object.ActiveSelf = false;
        var mine = param.SelectIndex;
        m_SelectedText.Value =
            mine < 0
                ? string.Format(SelectedNameFormat, NoColor, NoChoice)
                : string.Format(SelectedNameFormat, MinorityUI.SelectedColor[mine], param.SelectNames[mine]);
        Run(PlayResultAnim(param, onComplete));
    }

    IEnumerator PlayResultAnim(MinorityUI.ResultParam param, Action onComplete)
    {
        var result = param.ResultAnimationParam!;
        var angle = 0f;
        for (var i = 0; i < result.Percentages.Length; i++)
        {
            var index = result.DescendingOrders[i];
            var ratio = result.Percentages[index] / 100;
            PlayGraphAnim(m_Graph[index], ratio, m_Bar[index].Transform, -angle);
            yield return WaitFor.Seconds(GraphSeconds);
            yield return m_DetailItem[i]
                .Play(
                    m_SelectedBgSprite[index],
                    param.SelectNames[index],
                    result.PercentageStrings[index],
                    (LiveGameMinorityStatusType)result.Minorities[index]
                );
            angle += ratio * 360;
        }
        yield return WaitFor.Seconds(1);
        var hasWon = param.Status == LiveGameResultStatus.Win;
        (hasWon ? m_Itan : m_Futsu).ActiveSelf = true;
        SoundManager.I.PlaySe(hasWon ? SoundId.SE.LiveSuccess : SoundId.SE.LiveGameLose);
        yield return WaitFor.Seconds(BannerSeconds);
        m_Itan.ActiveSelf = m_Futsu.ActiveSelf = false;
        onComplete();
        Object.ActiveSelf = false;
    }

    /// <summary>Draws a slice clockwise from where the one before it ended.</summary>
    void PlayGraphAnim(Image graph, float ratio, Transform bar, float angle)
    {
        graph.Transform.LocalAngles = bar.LocalAngles = new Vector3(0, 0, angle);
        graph.FillAmount = 0;
        graph.Object.ActiveSelf = bar.Object.ActiveSelf = true;
        Tween
            .Value(
                0,
                Math.Clamp(ratio, 0, 1),
                GraphSeconds,
                value =>
                {
                    SoundManager.I.PlaySe(SoundId.SE.LivePointMeter);
                    graph.FillAmount = value;
                    bar.LocalAngles = new Vector3(0, 0, angle - value * 360);
                },
                this
            )
            .InRealTime();
    }
}
