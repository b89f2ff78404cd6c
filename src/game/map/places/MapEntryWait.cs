using System.Collections;
using Brevant;

/// <summary>Waits for open requests and talks to end before the robot enters a dungeon or a shop. Talk beside the walk is cut short.</summary>
public class MapEntryWait : Component
{
    [NonSerialized]
    MapManager m_Map;

    /// <summary>The loading sign, which blocks all buttons below it.</summary>
    IDisposable? m_Sign;

    /// <summary>True while the robot stands before the door.</summary>
    public bool IsWaiting { get; private set; }

    bool IsTelling => m_Map.CommonEventManager.IsTelling;

    public void Init(MapManager map) => m_Map = map;

    protected override void OnDestroyed() => ShowSign(false);

    public IEnumerator Wait()
    {
        // First the robot is held: what follows the talk that ends here waits for the walk.
        IsWaiting = true;
        m_Map.Dispatcher.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Finish);
        do
        {
            // no sign during a talk, which the player continues by a tap
            ShowSign(!IsTelling);
            yield return null;
        } while (NetworkManager.I.IsAsking || IsTelling);
        ShowSign(false);
        IsWaiting = false;
    }

    void ShowSign(bool isShown)
    {
        if (isShown)
            m_Sign ??= UIManager.I.Indicator?.ShowConnecting(isBlockUI: true);
        else
        {
            m_Sign?.Dispose();
            m_Sign = null;
        }
    }
}
