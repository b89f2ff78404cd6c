using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

/// A game inside a facility, as its manager knows it.
public interface IMapMiniGameListener
{
    void Setup(IDispatcher dispatcher, MapUIManager uiManager, City? city);

    /// Sounds that must be there before it begins.
    SoundId.SE[] GetSE();
    IEnumerator PreLoad();
    void OpenUI();
    void SetState(MapStateMainMiniGame.SubState state);

    /// Called last: the mini-game is destroyed afterwards.
    void OnFinish();
}
