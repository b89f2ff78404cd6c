using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>What `MapMiniGameManager` asks of a game inside a facility.</summary>
public interface IMapMiniGameListener
{
    void Setup(IDispatcher dispatcher, MapUIManager uiManager, City? city);

    /// <summary>The sounds to load before the game begins.</summary>
    SoundId.SE[] GetSE();
    IEnumerator PreLoad();
    void OpenUI();
    void SetState(MapStateMainMiniGame.SubState state);

    /// <summary>Called last: the mini-game is destroyed afterwards.</summary>
    void OnFinish();
}
