using Brevant.Net;

namespace Brevant;

// For whoever draws furniture: all of it on one floor. The order "furnish" of `--hand` begins it.
public partial class MyRoomObjectManager
{
    /// <summary>Puts whatever stands in the room into storage, and then one of each stored piece onto the floor.</summary>
    public void DebugStoreAll()
    {
        UserMyRoomObject[] pieces = [.. RoomInfoList.Values.Where(info => !info.MyRoomObject.IsActor)];
        if (pieces.Length == 0)
        {
            DebugPlace();
            return;
        }
        foreach (var info in pieces)
            StoreObject(info);
        MyRoomManager.I.SendStoreRequest([.. pieces.Select(info => info.UserMyRoomObjectId)], _ => DebugPlace());
    }

    /// <summary>Places the stored pieces in rows, as many as there is room for. The title follows, and from there the room as the server has it.</summary>
    public void DebugPlace()
    {
        var side = m_setting.GridSize;
        var cell = 0;
        var placed = new List<string>();
        foreach (var entry in m_sort!.StoreList.Where(entry => entry is { IsObject: true, Amount: > 0 }))
        {
            var info = UserMyRoomObject.CreateFromTemporary(entry.MyRoomItemId);
            if (info.MyRoomObject.IsWall || GetObjectCount() >= m_setting.ObjectMaxCount)
                continue;
            var found = Enumerable.Range(cell, side * side - cell).FirstOrDefault(CanStand, -1);
            if (found < 0)
                continue;
            cell = found;
            m_objectGenerator!.InitializeRoomObject(info);
            m_objectGenerator.WritePlacementData(info);
            placed.Add(info.GenerateEditString());

            bool CanStand(int at)
            {
                info.Cell = (at % side - side / 2, 0, at / side - side / 2);
                return IsPlacementObject(info);
            }
        }
        MyRoomManager.I.SendDeployRequest([.. placed], "", _ => AppGameScene.ReturnTitle());
    }
}
