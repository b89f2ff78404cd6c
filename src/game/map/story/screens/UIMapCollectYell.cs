using System.Collections;
using Brevant;
using Brevant.Net;

/// Slides in at the left edge and tells how many pieces of a gift there are now: one gift after the other.
public class UIMapCollectYell : Component
{
    public const string AssetPath = "UI/UIMapCollectYell";

    Box m_Root;
    UIMapCollectYellItem m_UIYellItem;
    readonly Queue<CommonItem> m_Queue = [];
    UIMapSlide m_Slide;
    RunningTask? m_Showing;

    public void Initialize()
    {
        var away = new Vector3(m_Root.Size.X, 0, 0);
        m_Slide = new UIMapSlide(m_Root, m_Root.LocalPosition, m_Root.LocalPosition - away);
        m_Slide.Park();
    }

    /// A piece of a gift, with the amount before it came.
    public void Fire(CommonItem item)
    {
        m_Queue.Enqueue(item);
        m_Showing ??= Run(ShowAll());
    }

    IEnumerator ShowAll()
    {
        while (m_Queue.TryDequeue(out var item))
        {
            if (MasterDataManager.I.FindGiftItem(item.Id) is not { } gift)
                continue;
            m_UIYellItem.Setup(item, gift);
            yield return Slide(true);
            yield return m_UIYellItem.PlayAnimation(UserManager.I.GetPieceAmount(item.Id));
            yield return Slide(false);
        }
        m_Showing = null;
    }

    IWait Slide(bool isShow)
    {
        var isDone = false;
        m_Slide.Slide(isShow, () => isDone = true);
        return WaitFor.Until(() => isDone);
    }
}
