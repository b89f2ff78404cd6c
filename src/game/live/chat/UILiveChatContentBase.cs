/*
 * Keeps what comment lines and gift lines share: the pool, the dispatcher, the sender and the ways
 * to fill texts and plate. UILiveChat takes a cell from a pool, calls Setup, has the subclass fill
 * it, and later calls Remove, which needs the pool given in Setup. The subclass sets UserId, by
 * which UILiveChat finds the lines to take away after a block.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>A line of the comments. It comes from a pool and goes back there.</summary>
public abstract class UILiveChatContentBase : Component
{
    protected Image m_BaseImage;
    protected Text m_NameText;
    Graphic m_TouchArea;
    protected LongPressButton? m_LongPressButton;
    protected UIRankingPlate m_UIRankingPlate;

    [NonSerialized]
    ObjectPool<UILiveChatContentBase> m_pool;

    [NonSerialized]
    protected IDispatcher m_Dispatcher;
    protected int m_LiveId;

    /// <summary>Who wrote or gave it.</summary>
    public string UserId { get; protected set; } = "";

    public virtual void Setup(ObjectPool<UILiveChatContentBase> pool, IDispatcher dispatcher, int liveId)
    {
        m_pool = pool;
        m_Dispatcher = dispatcher;
        m_LiveId = liveId;
    }

    public virtual void Remove() => m_pool.Release(this);

    public virtual void Resize() { }

    public void ChangeTouchAble(bool isTouchable) => m_TouchArea.TakesPointers = isTouchable;

    protected static void Write(Text text, string value, Color color)
    {
        text.Value = value ?? "";
        text.Color = color;
    }

    /// <summary>
    /// Null hides the plate, which may still be visible from the cell's earlier use.
    /// </summary>
    protected void ShowPlate(UserRankingPlate? plate)
    {
        m_UIRankingPlate.Object.ActiveSelf = plate is not null;
        if (plate is not null)
            m_UIRankingPlate.Setup(plate, false);
    }
}
