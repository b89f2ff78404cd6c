namespace Brevant.Live;

public class LiveUIController
{
    public enum ReceiveEvent
    {
        EscapeRegist_AppGameService_SortOrder = 1,
        EscapeRegist_AppGameService_SortOrder_Default = 2,
        EscapeRegist_LiveUI = 3,
        EscapeRegist_AppGameService = 4,
    }

    public enum Event
    {
        PostInit = 0,
    }
}
