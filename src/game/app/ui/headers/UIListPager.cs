/*
 * Keeps the current page and the page count of a list, and draws them as a text and four buttons.
 * A press works out a target page and passes it to `TurnTo`, which ignores the page already shown,
 * or else stores the new one and dispatches `UpdatePage`. The listener reads `CurrentPage`,
 * fetches that page and hands the answer's numbers to `Setup`.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Turns the pages of a list that the server sends in parts.</summary>
public class UIListPager : Component
{
    /// <summary>`CurrentPage` has changed: time to ask for it.</summary>
    public enum Event
    {
        UpdatePage = 0,
    }

    public enum TurnPageType
    {
        Prev = 0,
        Next = 1,
    }

    [Serializable]
    public class ButtonInfo
    {
        /// <summary>
        /// The `f` matters: 150 / 255 in whole numbers would be 0. The disabled colour is the same
        /// blue at about a fifth of the opacity.
        /// </summary>
        public static readonly Color kEnableColor = new(0, 150 / 255f, 1);
        public static readonly Color kDisableColor = new(0, 150 / 255f, 1, 50 / 255f);

        public Button Button;
        public Image Icon;

        public void Enable(bool isEnable)
        {
            Button.Interactable = isEnable;
            Icon.Color = isEnable ? kEnableColor : kDisableColor;
        }
    }

    Text m_PageText;
    ButtonInfo m_MinPageInfo;
    ButtonInfo m_PrevPageInfo;
    ButtonInfo m_NextPageInfo;
    ButtonInfo m_MaxPageInfo;
    IDispatcher? m_Dispatcher;
    int m_CurrentPage = 1;
    int m_MaxPage;

    public int CurrentPage => m_CurrentPage;
    public int MaxPage => m_MaxPage;

    protected override void OnFirstFrame()
    {
        m_MinPageInfo.Button.Clicked += () => OnClickEndPageButton(TurnPageType.Prev);
        m_PrevPageInfo.Button.Clicked += () => UpdatePage(TurnPageType.Prev);
        m_NextPageInfo.Button.Clicked += () => UpdatePage(TurnPageType.Next);
        m_MaxPageInfo.Button.Clicked += () => OnClickEndPageButton(TurnPageType.Next);
    }

    public void Initialize(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    /// <summary>Takes over the pages of the server's answer; both numbers must be there.</summary>
    public void Setup(Pagination? pagination)
    {
        // Without page data, the numbers and buttons stay as they were.
        if (pagination is null)
            return;
        // Checked before either field is assigned, so a failed call leaves the old state whole.
        if (pagination is not { CurrentPage: { } current, LastPage: { } last })
            throw new InvalidOperationException("the page or the number of pages is missing");
        m_CurrentPage = current;
        m_MaxPage = last;
        // Only redraws and dispatches nothing, so taking over an answer doesn't trigger another
        // request.
        SetCurrentPage();
    }

    /// <summary>
    /// Takes the enum as a number: 0 goes back, 1 goes on, and others match neither case and do
    /// nothing.
    /// </summary>
    public void OnClickPageButton(int turnPageType) => UpdatePage((TurnPageType)turnPageType);

    void UpdatePage(TurnPageType type)
    {
        // Clamped at the first page: on page 1 this gives max(0, 1) = 1, which `TurnTo` ignores.
        if (type == TurnPageType.Prev)
            TurnTo(Math.Max(m_CurrentPage - 1, 1));
        if (type == TurnPageType.Next)
            TurnTo(Math.Min(m_CurrentPage + 1, m_MaxPage));
    }

    void OnClickEndPageButton(TurnPageType type)
    {
        if (type == TurnPageType.Prev)
            TurnTo(1);
        if (type == TurnPageType.Next)
            TurnTo(m_MaxPage);
    }

    void TurnTo(int page)
    {
        if (page == m_CurrentPage)
            return;
        // Must be stored before the event goes out, because the event carries no page number and
        // listeners read `CurrentPage`.
        m_CurrentPage = page;
        m_Dispatcher?.Dispatch(Event.UpdatePage);
        SetCurrentPage();
    }

    void SetCurrentPage()
    {
        m_PageText.Value = $"{m_CurrentPage} / {m_MaxPage}";
        // On page 1 of 5 the first two buttons are off and the last two on; with a single page all
        // four are off.
        m_MinPageInfo.Enable(m_CurrentPage != 1);
        m_PrevPageInfo.Enable(m_CurrentPage != 1);
        m_NextPageInfo.Enable(m_CurrentPage != m_MaxPage);
        m_MaxPageInfo.Enable(m_CurrentPage != m_MaxPage);
    }
}
