using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>The rooms of users and neighbours. A room is furnished when somebody first enters it.</summary>
static class Homes
{
    const string DefaultName = "のおへや";

    /// <summary>The room as the client gets it.</summary>
    public static UserMyRoomInfo Show(Call call, int number)
    {
        var room = Find(call, number);
        room.ObjectList = [.. Objects(call, number)];
        room.DecorationSet = Decorations(call, call.UserId, number);
        return room;
    }

    /// <summary>The room without what stands in it.</summary>
    public static UserMyRoomInfo Find(Call call, int number)
    {
        if (!IsOwned(call, number))
            throw new Refusal(ErrorType.Notification, "このおへやは、まだ買っていません。");
        return call.Find<UserMyRoomInfo>(IdOf(number)) ?? Furnish(call, number);
    }

    public static void Save(Call call, UserMyRoomInfo room) => call.Save(room, IdOf(room.RoomNumber));

    public static IEnumerable<UserMyRoomObject> Objects(Call call, int number) =>
        call.All<UserMyRoomObject>().Where(piece => piece.RoomNumber == number && IsKnown(call, piece.MyRoomObjectId));

    /// <summary>False for pieces that `furniture.csv` no longer has: they stay hidden until it has them again.</summary>
    static bool IsKnown(Call call, uint piece) =>
        Array.Exists(call.Master.Furnishings.Pieces, one => one.MyRoomObjectId == piece);

    static MyRoomDecoration? DecorationOf(Call call, uint id) =>
        Array.Find(call.Master.Furnishings.Decorations, one => one.MyRoomDecorationId == id);

    static UserMyRoomDecorationSet Decorations(Call call, string user, int number)
    {
        return Decorate(call, number, Own(MyRoomDecorationType.Wallpaper), Own(MyRoomDecorationType.Floor));

        uint Own(MyRoomDecorationType type) =>
            call.Server.Store.Find<UserMyRoomDecoration>(user, DecorationId(number, type))!.MyRoomDecorationId;
    }

    /// <summary>A room's wallpaper and floor as the client gets them. In place of one that `decorations.csv` no longer has, another is seen until it has it again.</summary>
    public static UserMyRoomDecorationSet Decorate(Call call, int number, uint wallpaper, uint floor)
    {
        return new()
        {
            Wallpaper = Known(MyRoomDecorationType.Wallpaper, wallpaper),
            Floor = Known(MyRoomDecorationType.Floor, floor),
        };

        UserMyRoomDecoration Known(MyRoomDecorationType type, uint id)
        {
            var seen = DecorationOf(call, id) ?? call.Master.Furnishings.Decorations.First(one => one.Type == type);
            return MakeDecoration(number, type, seen.MyRoomDecorationId);
        }
    }

    public static UserMyRoomDecoration Decoration(Call call, int number, MyRoomDecorationType type) =>
        call.Find<UserMyRoomDecoration>(DecorationId(number, type))!;

    public static UserMyRoomDecoration MakeDecoration(int number, MyRoomDecorationType type, uint id) =>
        new()
        {
            UserMyRoomDecorationId = DecorationId(number, type),
            RoomNumber = (ushort)number,
            MyRoomDecorationId = id,
        };

    /// <summary>The first room is everybody's.</summary>
    public static bool IsOwned(Call call, int number) => number == 1 || call.Find<BoughtRooms>()?.Last >= number;

    public static void Own(Call call, int number) => call.Save(new BoughtRooms { Last = number });

    /// <summary>A neighbour's own room, or the user's first.</summary>
    public static UserMyRoomInfo Visit(Call call, User owner)
    {
        if (owner.Id == call.UserId)
            return Show(call, 1);
        var store = call.Server.Store;
        if (store.Find<UserMyRoomInfo>(owner.Id, IdOf(1)) is not { } room)
            return Describe(call, owner, 1);
        room.ObjectList =
        [
            .. store
                .All<UserMyRoomObject>(owner.Id)
                .Where(piece => piece.RoomNumber == 1 && IsKnown(call, piece.MyRoomObjectId)),
        ];
        room.DecorationSet = Decorations(call, owner.Id, 1);
        return room;
    }

    static UserMyRoomInfo Furnish(Call call, int number)
    {
        var room = Describe(call, call.User, number);
        foreach (var piece in room.ObjectList)
            call.Save(piece, piece.UserMyRoomObjectId);
        foreach (var decoration in (UserMyRoomDecoration[])[room.DecorationSet.Wallpaper, room.DecorationSet.Floor])
            call.Save(decoration, decoration.UserMyRoomDecorationId);
        room.ObjectList = null!;
        room.DecorationSet = null!;
        Save(call, room);
        return room;
    }

    /// <summary>The room as the tables furnish it. A second room is empty but for the robot.</summary>
    static UserMyRoomInfo Describe(Call call, User owner, int number)
    {
        var plan = PlanOf(call, owner);
        var pieces = plan.Objects.Where(piece => number == 1 || piece.MyRoomObjectId == Furnishings.Robot);
        return new()
        {
            UserId = owner.Id,
            UserMyRoomId = $"{owner.Id}-{number}",
            RoomNumber = (ushort)number,
            RoomName = owner.Name + DefaultName + (number == 1 ? "" : $" {number}"),
            UnlockStatusMap = [.. RoomShop.Setting.DefaultUnlockStatusMap],
            ObjectList = [.. pieces.Select(piece => Place(piece, number, NewId()))],
            DecorationSet = Decorate(call, number, plan.Wallpaper, plan.Floor),
        };
    }

    /// <summary>A piece of a plan as it stands in a room.</summary>
    public static UserMyRoomObject Place(UserMyRoomObject planned, int number, string id) =>
        new()
        {
            RoomNumber = (ushort)number,
            UserMyRoomObjectId = id,
            ParentId = "",
            MyRoomObjectId = planned.MyRoomObjectId,
            PositionX = planned.PositionX,
            PositionY = planned.PositionY,
            PositionZ = planned.PositionZ,
            Direction = planned.Direction,
        };

    /// <summary>Neighbours for whom the tables have no room live like others.</summary>
    static FurnishedRoom PlanOf(Call call, User owner)
    {
        var plans = call.Master.Furnishings.Rooms;
        var neighbour = Array.FindIndex(call.Master.Neighbours, other => other.Id == owner.Id);
        var name =
            neighbour >= 0 ? owner.Name
            : Newcomer.IsFirst(call.Server.Store, owner.Id) ? Newcomer.FirstName
            : "";
        return Array.Find(plans, room => room.Owner == name) ?? plans[Math.Max(neighbour, 0) % plans.Length];
    }

    /// <summary>What the storage holds of a piece: none of it when it never was there.</summary>
    public static UserMyRoomStorage Stored(Call call, MyRoomItemType type, uint id) =>
        call.Find<UserMyRoomStorage>(StorageId(type, id)) ?? MakeStorage(type, id);

    static string StorageId(MyRoomItemType type, uint id) => $"{type}-{id}";

    static UserMyRoomStorage MakeStorage(MyRoomItemType type, uint id) =>
        new()
        {
            UserMyRoomStorageId = StorageId(type, id),
            Type = type,
            MyRoomItemId = id,
        };

    /// <summary>The storage, with an entry for every piece that the user ever had, even if all are in use, since the client counts from it.</summary>
    public static UserMyRoomStorage[] Storage(Call call)
    {
        var stored = call.All<UserMyRoomStorage>();
        var used = call.All<UserMyRoomObject>()
            .Select(piece => MakeStorage(MyRoomItemType.Object, piece.MyRoomObjectId))
            .DistinctBy(item => item.UserMyRoomStorageId);
        return
        [
            .. stored
                .UnionBy(used, item => item.UserMyRoomStorageId)
                .Where(item =>
                    item.Type == MyRoomItemType.Object
                        ? IsKnown(call, item.MyRoomItemId)
                        : DecorationOf(call, item.MyRoomItemId) is not null
                ),
        ];
    }

    public static string NewId() => Guid.NewGuid().ToString("N");

    static string IdOf(int number) => number.ToString();

    static string DecorationId(int number, MyRoomDecorationType type) => $"{number}-{type}";

    [Serializable]
    public class BoughtRooms
    {
        public int Last;
    }
}
