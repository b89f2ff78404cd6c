/*
 * Opens blocks next to the open floor and takes them back. `OnTouch` either opens a block, which
 * may make its neighbours available, or undoes one opened since, along with those it cut off.
 * `m_EditIndexList` holds the opened blocks, and `CheckOpenEnable` keeps markers and
 * `IsPlusEnable` in step with the floor.
 */
namespace Brevant;

/// <summary>Opens blocks beside the open floor. Those that lose their way to it go with the one that is taken back.</summary>
public class MyRoomFloorPlusCtrl(MyRoomFloorCtrl.Param param) : MyRoomFloorCtrl(param)
{
    /// <summary>
    /// Blocks closed by the current cancel, kept until their surroundings are checked.
    /// </summary>
    readonly List<FloorCell> m_RemoveList = [];

    protected override void OnSetup() =>
        ForEach(
            (x, y) =>
            {
                if (m_EditInfo[x, y].IsPlusEnable)
                    m_Instance[x, y].SetPlusMarker(true);
            }
        );

    public override bool OnTouch(int x, int y)
    {
        var info = m_EditInfo[x, y];
        if (m_TouchMode != TouchMode.Cancel && info.IsPlusEnable)
        {
            OpenFloor(x, y);
            m_TouchMode = TouchMode.Decide;
            return true;
        }
        // The first successful touch fixes whether the stroke opens or takes back, so that moving
        // over a block again does not flip it.
        if (m_TouchMode == TouchMode.Decide || info.IsOpen == m_OriginInfo[x, y].IsOpen)
            return false;
        CancelOpenFloor(x, y);
        m_TouchMode = TouchMode.Cancel;
        return true;
    }

    void OpenFloor(int x, int y)
    {
        var (info, block) = (m_EditInfo[x, y], m_Instance[x, y]);
        block.SetTile(true);
        block.SetPlusEffect(true);
        block.SetPlusMarker(false);
        info.IsOpen = true;
        info.IsPlusEnable = false;
        info.IsMinusEnable = true;
        m_EditIndexList.Add(info.Index);
        foreach (var (dx, dy) in Neighbours)
            CheckOpenEnable(x + dx, y + dy);
    }

    void CancelOpenFloor(int x, int y)
    {
        m_RemoveList.Clear();
        Undo(x, y);
        // Backwards, as `Undo` removes from the list.
        for (var i = m_EditIndexList.Count - 1; i >= 0; i--)
        {
            var (otherX, otherY) = BlockOf(m_EditIndexList[i]);
            if (!IsLinked(otherX, otherY, origin => origin.IsOpen))
                Undo(otherX, otherY);
        }
        // Waits until all are closed, else a block could count a neighbour that is about to go.
        // With 0 open from the start and 1, 2, 3 opened in a row, taking back 1 closes all three;
        // then 1 can be opened again, while 2 and 3 cannot.
        foreach (var (oldX, oldY) in m_RemoveList)
        {
            CheckOpenEnable(oldX, oldY);
            foreach (var (dx, dy) in Neighbours)
                CheckOpenEnable(oldX + dx, oldY + dy);
        }
    }

    /// <summary>
    /// Leaves the marker and `IsPlusEnable` to `CheckOpenEnable`.
    /// </summary>
    void Undo(int x, int y)
    {
        var (info, block) = (m_EditInfo[x, y], m_Instance[x, y]);
        block.SetTile(false);
        block.SetPlusEffect(false);
        info.IsOpen = false;
        info.IsMinusEnable = false;
        m_EditIndexList.Remove(info.Index);
        m_RemoveList.Add((x, y));
    }

    /// <summary>
    /// Depends only on the present floor, so checking a block several times does no harm.
    /// </summary>
    void CheckOpenEnable(int x, int y)
    {
        if (IsAreaOver(x, y) || m_EditInfo[x, y].IsOpen)
            return;
        var isEnable = Array.Exists(Neighbours, step => IsOpenFloor(x + step.X, y + step.Y));
        m_Instance[x, y].SetPlusMarker(isEnable);
        m_EditInfo[x, y].IsPlusEnable = isEnable;
    }
}
