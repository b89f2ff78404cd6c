using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>The boxes in which things wait until their users take them.</summary>
static class Presents
{
    /// <summary>Coins for a part of the robot of which nobody can hold a second one.</summary>
    const int PartWorth = 200;

    /// <summary>A present without days waits for ever.</summary>
    public static void Send(UserStore store, string user, DateTime now, CommonItem item, string message, int? days)
    {
        var present = new UserPresent
        {
            Id = $"{now.Ticks}-{store.All<UserPresent>(user).Count}",
            Item = item,
            Message = message,
            CreatedAt = now,
            ExpireAt = days is { } left ? now.AddDays(left) : null,
        };
        store.Save(user, present, present.Id);
    }

    /// <summary>The presents that wait, the latest first, without those that have expired. What the tables no longer have stays hidden until they have it again.</summary>
    public static UserPresent[] Waiting(Call call) =>
        [
            .. call.All<UserPresent>()
                .Where(present =>
                    !(present.ExpireAt <= call.Now) && ItemNames.Find(call.Master, present.Item).Name is not null
                )
                .OrderByDescending(present => present.CreatedAt)
                .ThenBy(present => present.Id)
                .Select(present => AsUseful(call, present)),
        ];

    /// <summary>Replaces a part that he owns already by coins, since he could never take it. Legs stay: they wear down, so there will be room for them.</summary>
    static UserPresent AsUseful(Call call, UserPresent present)
    {
        var part = present.Item;
        if (part.Type is < CommonItemType.Body or > CommonItemType.Color or CommonItemType.Leg || call.HasRoomFor(part))
            return present;
        present.Item = ItemNames.Coins(PartWorth * part.Amount);
        present.Message = $"「{ItemNames.Find(call.Master, part).Name}」は、もう持っているので、コインにかえました。";
        return present;
    }

    public static UserPresent[] History(Call call) =>
        [
            .. call.All<UserPresentHistory>()
                .Where(present => ItemNames.Find(call.Master, present.Item).Name is not null)
                .OrderByDescending(present => present.CreatedAt)
                .Select(present => new UserPresent
                {
                    Id = present.Id,
                    Item = present.Item,
                    Message = present.Message,
                    CreatedAt = present.CreatedAt,
                }),
        ];

    /// <summary>Takes a present out of the box, and gives what was in it. Null when it isn't there any more, or the user can't hold it: then it stays.</summary>
    public static CommonItem? Take(Call call, string id)
    {
        if (Array.Find(Waiting(call), present => present.Id == id) is not { } present || !call.HasRoomFor(present.Item))
            return null;
        call.Give(present.Item);
        call.Server.Store.Remove<UserPresent>(call.UserId, id);
        call.Save(
            new UserPresentHistory
            {
                Id = id,
                Item = present.Item,
                Message = present.Message,
                CreatedAt = call.Now,
            },
            id
        );
        return present.Item;
    }
}
