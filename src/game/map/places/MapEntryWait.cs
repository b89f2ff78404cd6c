using System.Collections;
using Brevant;
using Quorix.SimpleEvent;

/// <summary>Waits for open requests and talks to end before the robot enters a dungeon or a shop.</summary>
public class MapEntryWait : Component
{
    [NonSerialized]
    MapManager m_Map;
    int m_Requests;

    /// <summary>The loading sign, which blocks all buttons below it.</summary>
    IDisposable? m_Sign;

    /// <summary>True while the robot stands before the door.</summary>
    public bool IsWaiting { get; private set; }

    bool IsTelling => m_Map.CommonEventManager.IsTelling;

    public void Init(MapManager map)
    {
        m_Map = map;
        NetworkManager.I.OnBeginRequest += OnBeginRequest;
        NetworkManager.I.OnEndRequest += OnEndRequest;
    }

    protected override void OnDestroyed()
    {
        ShowSign(false);
        if (!NetworkManager.IsValid())
            return;
        NetworkManager.I.OnBeginRequest -= OnBeginRequest;
        NetworkManager.I.OnEndRequest -= OnEndRequest;
    }

    public IEnumerator Wait()
    {
        IsWaiting = true;
        do
        {
            // no sign during a talk, which the player continues by a tap
            ShowSign(!IsTelling);
            yield return null;
        } while (m_Requests > 0 || IsTelling);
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

    void OnBeginRequest(ShowConnectingOption option) => m_Requests++;

    void OnEndRequest(ShowConnectingOption option) => m_Requests = Math.Max(m_Requests - 1, 0);
}
