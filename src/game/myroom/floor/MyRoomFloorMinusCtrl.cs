/*
 * Closes open blocks by touch and reopens those closed since. `OnSetup` collects the blocks that
 * can be closed in `m_TargetIndexList`; closing moves an index from there to `m_EditIndexList`,
 * reopening moves it back. After each change `IsLink` is worked out anew for the closed blocks,
 * and `OnTouch` reads it to decide which may be reopened.
 */
namespace Brevant;

/// <summary>Closes blocks again, but not those that are open from the start. What loses its way to them closes too.</summary>
public class MyRoomFloorMinusCtrl(MyRoomFloorCtrl.Param param) : MyRoomFloorCtrl(param)
{
    /// <summary>Open ones that can still be closed.</summary>
    readonly List<int> m_TargetIndexList = [];

    protected override void OnSetup()
    {
        // Setup runs at each change of mode, and indices left from the last time would be listed
        // twice.
        m_TargetIndexList.Clear();
        ForEach(
            (x, y) =>
            {
                var info = m_EditInfo[x, y];
                if (!info.IsMinusEnable)
                    return;
                m_Instance[x, y].SetMinusMarker(true);
                m_TargetIndexList.Add(info.Index);
                info.IsLink = true;
            }
        );
    }

    public override bool OnTouch(int x, int y)
    {
        var info = m_EditInfo[x, y];
        if (m_TouchMode != TouchMode.Cancel && info.IsMinusEnable)
        {
            CloseFloor(x, y);
            m_TouchMode = TouchMode.Decide;
            return true;
        }
        // After closing a block, the same stroke cannot reopen one, and the reverse holds through
        // `Cancel` above.
        if (m_TouchMode == TouchMode.Decide || info.IsOpen == m_OriginInfo[x, y].IsOpen || !info.IsLink)
            return false;
        CancelCloseFloor(x, y);
        m_TouchMode = TouchMode.Cancel;
        return true;
    }

    void CloseFloor(int x, int y)
    {
        SetOpen(x, y, false);
        UpdateEditIndexLink();
        Choose(m_EditInfo[x, y].Index);
        // Runs backwards because `Choose` removes from this list. If 0 is fixed and 1, 2, 3 follow
        // in a row, closing 1 also closes 3 and 2, and only 1 keeps `IsLink`.
        for (var i = m_TargetIndexList.Count - 1; i >= 0; i--)
        {
            var index = m_TargetIndexList[i];
            var (otherX, otherY) = BlockOf(index);
            if (IsLinkFloor(otherX, otherY))
                continue;
            SetOpen(otherX, otherY, false);
            m_EditInfo[otherX, otherY].IsLink = false;
            Choose(index);
        }
    }

    /// <summary>
    /// Reopens just this block. Those that closed along with it stay closed, but may now be linked
    /// again.
    /// </summary>
    void CancelCloseFloor(int x, int y)
    {
        SetOpen(x, y, true);
        m_EditIndexList.Remove(m_EditInfo[x, y].Index);
        m_TargetIndexList.Add(m_EditInfo[x, y].Index);
        UpdateEditIndexLink();
    }

    void SetOpen(int x, int y, bool isOpen)
    {
        m_Instance[x, y].SetMinusEffect(!isOpen);
        m_Instance[x, y].SetMinusMarker(isOpen);
        m_EditInfo[x, y].IsOpen = isOpen;
        m_EditInfo[x, y].IsMinusEnable = isOpen;
    }

    void Choose(int index)
    {
        m_TargetIndexList.Remove(index);
        m_EditIndexList.Add(index);
    }

    /// <summary>Updates which blocks can be opened again: only those that would touch the floor.</summary>
    void UpdateEditIndexLink()
    {
        foreach (var index in m_EditIndexList)
        {
            var (x, y) = BlockOf(index);
            m_EditInfo[x, y].IsLink = IsLinkFloor(x, y);
        }
    }

    /// <summary>
    /// Only fixed blocks count as the goal, since others that were open at first can be closed
    /// here.
    /// </summary>
    bool IsLinkFloor(int x, int y) => IsLinked(x, y, origin => origin.IsFix);
}
