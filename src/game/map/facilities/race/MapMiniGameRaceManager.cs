using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

public class MapMiniGameRaceManager : Component, IMapMiniGameListener
{
    public enum ReceiveEvent
    {
        InsertCoin = 0,
        GetItem = 1,
        Crash = 2,
    }

    IDispatcher m_Dispatcher;

    public void Setup(IDispatcher dispatcher, MapUIManager uiManager, City? city) => m_Dispatcher = dispatcher;

    public SoundId.SE[] GetSE() => [];

    public IEnumerator PreLoad()
    {
        yield break;
    }

    public void OpenUI() => m_Dispatcher.Dispatch(MapMiniGameManager.ReceiveEvent.End);

    public void SetState(MapStateMainMiniGame.SubState state) { }

    public void OnFinish() { }
}
