using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>A list that the server sends in parts.</summary>
public interface IScrollPaging
{
    int CurrentPage { get; }
    int LastPage { get; }
    ScrollArea ScrollRect { get; }

    /// <summary>Loads the next part; completes when it is in the list.</summary>
    IFuture OnScrollTerminal();
}

/// <summary>Asks for the next part when the player has come to the list's end, for one at a time.</summary>
public class ScrollPagingHelper
{
    readonly IScrollPaging m_ScrollPaging;

    public bool InvokingOnScrollTerminal { get; private set; }

    public ScrollPagingHelper(IScrollPaging scrollPaging)
    {
        m_ScrollPaging = scrollPaging;
        scrollPaging.ScrollRect.Moved += OnMoved;
    }

    void OnMoved(Vector2 place)
    {
        if (InvokingOnScrollTerminal || place.Y > 0 || m_ScrollPaging.CurrentPage >= m_ScrollPaging.LastPage)
            return;
        InvokingOnScrollTerminal = true;
        m_ScrollPaging.OnScrollTerminal().ObserveComplete(() => InvokingOnScrollTerminal = false);
    }
}
