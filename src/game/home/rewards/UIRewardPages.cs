using System.Collections;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Rewards, as many at a time as there are rows: a button goes on, and on the last page it closes.</summary>
public abstract class UIRewardPages<TParam> : AppStackableUI<TParam>
    where TParam : class
{
    /// <summary>Seconds: the rows come out one after the other.</summary>
    const float RowDelay = 0.08f,
        RowTime = 0.25f;

    Button m_NextButton;
    Button m_CloseButton;

    /// <summary>Rewards up to the present page's end.</summary>
    int m_ShowListItemCount;
    bool m_IsClosing;

    /// <summary>The page's last row comes out. Until it is there no finger counts: both buttons stand in the same place.</summary>
    Tween? m_Coming;

    protected abstract int RewardCount { get; }
    protected abstract int RowCount { get; }

    /// <summary>Fills a row, and returns it.</summary>
    protected abstract Component ShowRow(int row, int reward);

    protected abstract void OnClosed();

    protected void ShowPage()
    {
        for (var row = 0; row < RowCount; row++)
        {
            var shown = ShowRow(row, m_ShowListItemCount++).Transform;
            shown.LocalScale = Vector3.Zero;
            m_Coming = shown.ScaleTo(Vector3.One, RowTime).Ease(Easing.OutBack).Delay(row * RowDelay);
        }
        var isLast = m_ShowListItemCount >= RewardCount;
        m_NextButton.Object.ActiveSelf = !isLast;
        m_CloseButton.Object.ActiveSelf = isLast;
    }

    protected override IEnumerator OnShow()
    {
        SoundManager.I.PlaySe(SoundId.SE.NoticeReward);
        yield break;
    }

    public void OnClickNext()
    {
        if (m_Coming is not { IsPlaying: true })
            ShowPage();
    }

    public void OnClickClose()
    {
        if (m_IsClosing || m_Coming is { IsPlaying: true })
            return;
        m_IsClosing = true;
        Stacker.Pop().ObserveComplete(OnClosed);
    }

    protected override void OnBackKey()
    {
        if (m_NextButton.Object.ActiveSelf)
            OnClickNext();
        else
            OnClickClose();
    }
}
