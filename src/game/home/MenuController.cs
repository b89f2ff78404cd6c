using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// Opens the menu, and what it leads to, in every scene that has one. Scenes take these events along when they change.
public partial class MenuController
{
    public enum Event
    {
        OnBackShowNews = 0,
    }

    public enum ReceiveEvent
    {
        None = 0,
        Title = 1,
        ShowMenu = 2,
        ShowLiveList = 3,
        ShowArchiveList = 4,
        ShowMessageList = 5,
        ShowNewsList = 6,
        ShowImportantNewsList = 7,
        ShowReOpenUI = 8,
        ShowOpinionDialog = 9,
        ShowNoticeUI = 10,
        UnauthorizedLimitedLive = 11,
        OpenMenu = 12,
    }

    /// With `ShowMenu`.
    public class ShowMenuParam
    {
        public UIStacker UIStacker;
        public UIMenu.Param MenuParam;

        /// Whoever opens it looks after what lies behind it.
        public bool IsNotCaptureClose;
    }

    IDispatcher? m_Dispatcher;
    UIGameStacker m_UIStacker;

    public void Initialize(IDispatcher dispatcher, UIGameStacker uiStacker)
    {
        (m_Dispatcher, m_UIStacker) = (dispatcher, uiStacker);
        dispatcher.Bind(this);
    }

    public void Dispose() => m_Dispatcher?.Unbind(this);
}
