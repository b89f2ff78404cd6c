using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

/// The screens outside lives: their stack, and who answers their events. Each scene that has them makes one, and ends it when it goes.
public class OutGameUIManager : Singleton<OutGameUIManager>
{
    public const string AssetPath = "Common/OutGameUIManager";

    UIGameStacker m_UIStacker;
    readonly MenuController m_MenuController = new();
    IDispatcher? m_Dispatcher;

    public UIGameStacker UIStacker => m_UIStacker;

    public static void Create(IDispatcher dispatcher) =>
        BuiltIn.Load<OutGameUIManager>(AssetPath)!.Copy().Initialize(dispatcher);

    void Initialize(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_MenuController.Initialize(dispatcher, m_UIStacker);
    }

    /// The next ranking opens with the performer whom the user saw last.
    [EventHandler(UIFavoriteRanking.Event.ChangePelloma)]
    void OnChangeRankingPellomaEvent(int pellomaId) => SaveData.I.Live.SetRankingPellomaId(pellomaId);

    public void DestroyOutGameUIManager() => Object.Destroy();

    protected override void OnRelease()
    {
        m_Dispatcher?.Unbind(this);
        m_MenuController.Dispose();
    }
}
