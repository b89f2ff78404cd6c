using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>A game inside a facility, as its manager knows it.</summary>
public interface IMapMiniGameListener
{
    void Setup(IDispatcher dispatcher, MapUIManager uiManager, City? city);

    /// <summary>Sounds that must be there before it begins.</summary>
    SoundId.SE[] GetSE();
    IEnumerator PreLoad();
    void OpenUI();
    void SetState(MapStateMainMiniGame.SubState state);

    /// <summary>Called last: the mini-game is destroyed afterwards.</summary>
    void OnFinish();
}
