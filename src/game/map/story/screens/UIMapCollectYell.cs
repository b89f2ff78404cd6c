using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Slides in at the left edge and tells how many pieces of a gift there are now: one gift after the other.</summary>
public class UIMapCollectYell : Component
{
    public enum ReceiveEvent
    {
        /// <summary>With pieces that the player has now.</summary>
        Fire = 0,
    }

    const float MoveDuration = 0.75f;

    Box m_Root;
    UIMapCollectYellItem m_UIYellItem;
    readonly Queue<CommonItem> m_Queue = [];
    UIMapSlide m_Slide;
    RunningTask? m_Showing;

    public void Initialize(IDispatcher dispatcher)
    {
        dispatcher.Bind(this);
        var away = new Vector3(m_Root.Size.X, 0, 0);
        m_Slide = new UIMapSlide(m_Root, m_Root.LocalPosition, m_Root.LocalPosition - away, MoveDuration);
        m_Slide.Park();
    }

    [EventHandler(ReceiveEvent.Fire)]
    void Fire(CommonItem item)
    {
        m_Queue.Enqueue(item);
        if (m_Showing is not { IsRunning: true })
            m_Showing = Run(ShowAll());
    }

    IEnumerator ShowAll()
    {
        while (m_Queue.TryDequeue(out var item))
        {
            if (MasterDataManager.I.FindGiftItem(item.Id) is not { } gift)
                continue;
            var now = UserManager.I.GetPieceAmount(item.Id);
            // Enough pieces have become a gift and were taken off the amount, so the meter shows how it got full.
            if (now < item.Amount)
                now += gift.RequirePieceAmount;
            m_UIYellItem.Setup(gift, Math.Max(now - item.Amount, 0));
            yield return Slide(true);
            yield return m_UIYellItem.PlayAnimation(now);
            yield return Slide(false);
        }
    }

    IWait Slide(bool isShow) => WaitFor.Callback(done => m_Slide.Slide(isShow, done));
}
