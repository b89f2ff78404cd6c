/*
 * Answers the AGiftMessage event by requesting the letters and, once the response is there,
 * pushing UIAGiftMessage with them.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Opens the letters from the header.</summary>
public class HeaderController : OutGameController
{
    public enum Event
    {
        CloseShop = 0,
    }

    public enum ReceiveEvent
    {
        AGiftMessage = 0,
    }

    /// <summary>
    /// The handler reads OnClose straight from this object, so the event needs one even when
    /// OnClose stays null. MenuController.ShowMessageList uses it to report the return from the
    /// letters.
    /// </summary>
    public class AGiftMessageParam
    {
        /// <summary>Called when the letters close.</summary>
        public Action? OnClose;
    }

    [EventHandler(ReceiveEvent.AGiftMessage)]
    void OnAGiftMessage(AGiftMessageParam param) =>
        NetworkManager.I.Request(
            new GiftMessageListApi(),
            response =>
                m_UIStacker.Push<UIAGiftMessage>(
                    UIAGiftMessage.AssetPath,
                    new UIAGiftMessage.Param
                    {
                        Dispatcher = m_Dispatcher,
                        GiftMessageSets = response.GiftMessageSetList,
                        OnClose = param.OnClose,
                    }
                ),
            param.OnClose
        );
}
