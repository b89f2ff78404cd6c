namespace Brevant;

/// Learns of letters from performers, announces them, and plays them as lives.
public class MessageController : OutGameController
{
    public enum ReceiveEvent
    {
        /// With a `UserGiftMessage`.
        ShowGift = 0,

        /// With the id of the news.
        ShowNews = 1,
        UpdateGift = 2,

        /// With a `UserGiftMessage`, or none.
        Notice = 3,
    }

    public void OnUpdate(float deltaTime) { }
}
