namespace Brevant;

/// <summary>
/// Blocks that the player paints with a finger to open or close them, on a copy of the floor until he confirms.
/// A stroke that began by choosing blocks only chooses, one that began by taking a choice back only takes back.
/// </summary>
public abstract class MyRoomFloorCtrl
{
    public class Param
    {
        /// <summary>The blocks as the server knows them.</summary>
        public required MyRoomFloorInfo[,] Info;
        public required MyRoomFloorInfo[,] EditInfo;
        public required MyRoomFloorEditInstance[,] Instance;
        public int Size;
        public int PerGrid;
    }

    protected enum TouchMode
    {
        None = 0,
        Decide = 1,
        Cancel = 2,
    }

    protected static readonly FloorCell[] Neighbours = [(0, -1), (1, 0), (0, 1), (-1, 0)];

    readonly int m_Size,
        m_PerGrid;
    readonly Stack<FloorCell> m_SearchList = [];
    protected readonly MyRoomFloorInfo[,] m_OriginInfo,
        m_EditInfo;
    protected readonly MyRoomFloorEditInstance[,] m_Instance;

    /// <summary>The blocks that were changed, in their order.</summary>
    protected readonly List<int> m_EditIndexList = [];
    protected TouchMode m_TouchMode;

    protected MyRoomFloorCtrl(Param param)
    {
        m_OriginInfo = param.Info;
        m_EditInfo = param.EditInfo;
        m_Instance = param.Instance;
        m_Size = param.Size;
        m_PerGrid = param.PerGrid;
    }

    public List<int> EditIndexList => m_EditIndexList;

    public static MyRoomFloorInfo[,] GenerateEditInfo(MyRoomFloorInfo[,] origin, int size)
    {
        var copy = new MyRoomFloorInfo[size, size];
        for (var x = 0; x < size; x++)
        for (var y = 0; y < size; y++)
            copy[x, y] = new() { Index = origin[x, y].Index, IsFix = origin[x, y].IsFix };
        return copy;
    }

    public void Setup()
    {
        ForEach(
            (x, y) =>
            {
                var (origin, edit) = (m_OriginInfo[x, y], m_EditInfo[x, y]);
                edit.IsOpen = origin.IsOpen;
                edit.IsPlusEnable = origin.IsPlusEnable;
                edit.IsMinusEnable = origin.IsMinusEnable;
                edit.IsLink = false;
            }
        );
        m_EditIndexList.Clear();
        OnSetup();
    }

    protected abstract void OnSetup();

    /// <summary>Returns whether anything changed.</summary>
    public abstract bool OnTouch(int x, int y);

    /// <summary>Ends the stroke.</summary>
    public void ClearTouch() => m_TouchMode = TouchMode.None;

    /// <summary>Shows the floor as it is.</summary>
    public void ResetEditFloor()
    {
        ForEach(
            (x, y) =>
            {
                var block = m_Instance[x, y];
                block.SetTile(m_OriginInfo[x, y].IsOpen);
                block.SetPlusMarker(false);
                block.SetPlusEffect(false);
                block.SetMinusMarker(false);
                block.SetMinusEffect(false);
            }
        );
        m_EditIndexList.Clear();
    }

    public bool IsAreaOver(int x, int y) => x < 0 || x >= m_Size || y < 0 || y >= m_Size;

    public bool IsOpenFloor(int x, int y) => !IsAreaOver(x, y) && m_EditInfo[x, y].IsOpen;

    /// <summary>Whether all these cells lie on open blocks, as chosen until now.</summary>
    public bool IsCheckFloor(FloorCell position, FloorCell size)
    {
        for (var x = position.X; x < position.X + size.X; x++)
        for (var y = position.Y; y < position.Y + size.Y; y++)
            if (x < 0 || y < 0 || !IsOpenFloor(x / m_PerGrid, y / m_PerGrid))
                return false;
        return true;
    }

    /// <summary>Whether open blocks lead from this one to one of the target's; steps go over sides, not corners.</summary>
    protected bool IsLinked(int x, int y, Func<MyRoomFloorInfo, bool> isTarget)
    {
        foreach (var info in m_EditInfo)
            info.IsCheck = false;
        m_SearchList.Clear();
        m_SearchList.Push((x, y));
        m_EditInfo[x, y].IsCheck = true;
        while (m_SearchList.TryPop(out var block))
            foreach (var (dx, dy) in Neighbours)
            {
                var (nextX, nextY) = (block.X + dx, block.Y + dy);
                if (!IsOpenFloor(nextX, nextY) || m_EditInfo[nextX, nextY].IsCheck)
                    continue;
                if (isTarget(m_OriginInfo[nextX, nextY]))
                    return true;
                m_EditInfo[nextX, nextY].IsCheck = true;
                m_SearchList.Push((nextX, nextY));
            }
        return false;
    }

    protected FloorCell BlockOf(int index) => (index % m_Size, index / m_Size);

    protected void ForEach(Action<int, int> action)
    {
        for (var x = 0; x < m_Size; x++)
        for (var y = 0; y < m_Size; y++)
            action(x, y);
    }
}
