using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>A request while it is answered: what its rule may know and change. All of it is kept together, or nothing.</summary>
sealed class Call(GameServer server, string? user, ResponseBase answer)
{
    public DateTime Now { get; } = server.Clock.Now;

    /// <summary>When the card comes that tells a viewer what he has got by this, once that is known.</summary>
    public DateTime? NextCard;

    /// <summary>How long ago that was. A time that lies ahead comes from a clock that was wrong, and counts as long ago.</summary>
    public TimeSpan Since(DateTime at) => at > Now ? TimeSpan.MaxValue : Now - at;

    /// <summary>The id of the user who asks. A visitor has none: nothing is found, and what needs a user is refused.</summary>
    public string UserId =>
        user ?? throw new Refusal(ErrorType.BackToTitle, "名前がまだ決まっていません。タイトルからどうぞ。");

    public bool IsVisitor => user is null;

    /// <summary>A token that the client shall use from now on.</summary>
    public string? NewToken { get; private set; }

    public GameServer Server => server;
    public MasterData Master => server.Master;

    public User User => server.Store.Find<User>(UserId)!;

    /// <summary>Signs the user in: the rest of the request is his.</summary>
    public string SignIn(string id)
    {
        user = id;
        return NewToken = server.Accounts.NewToken(id);
    }

    public T? Find<T>(string id = "")
        where T : class => user is null ? null : server.Store.Find<T>(user, id);

    public List<T> All<T>()
        where T : class => user is null ? [] : server.Store.All<T>(user);

    /// <summary>Keeps a record that the client doesn't cache.</summary>
    public void Save(object record, string id = "") => server.Store.Save(UserId, record, id);

    /// <summary>Keeps a record that the client caches: it learns of it with this answer.</summary>
    public void Change(object record)
    {
        server.Store.Save(UserId, record, UserState.IdOf(record));
        Tell(record);
    }

    /// <summary>Sends a record to the client with this answer, without saving it: a notice, a talk, a place just found.</summary>
    public void Tell(object record) => UserState.Add(News, record);

    public UserDataSet News => answer.UserDataSet ??= new UserDataSet();

    /// <summary>Whether a step is over that is explained once, or that opens something.</summary>
    public bool HasDone(DividedTutorialFlag flag) => User.IsEndDividedTutorial(flag);

    public void Raise(DividedTutorialFlag flag)
    {
        var user = User;
        if (HasDone(flag))
            return;
        user.DividedTutorialFlag |= 1L << (int)flag - 1;
        Change(user);
    }

    /// <summary>Puts a thing of any kind where it belongs. Returns how many of them found room.</summary>
    public int Give(CommonItem item)
    {
        var holdings = new Holdings(this);
        var amount = Math.Min(item.Amount, holdings.RoomFor(item));
        if (amount > 0)
            holdings.Add(item, amount);
        return amount;
    }

    /// <summary>Gives what was promised. Whatever finds no room is sent to him, with this message.</summary>
    public void Hand(CommonItem item, string message, int? days = null)
    {
        var left = item.Amount - Give(item);
        if (left > 0)
            Send(CommonItem.Of(item.Type, item.Id, left), message, days);
    }

    /// <summary>Puts a present into the user's box, where it waits for so many days, or for ever.</summary>
    public void Send(CommonItem item, string message, int? days = null) =>
        Presents.Send(server.Store, UserId, Now, item, message, days);

    /// <summary>Whether `Give` would find room for all of it.</summary>
    public bool HasRoomFor(CommonItem item) => new Holdings(this).RoomFor(item) >= item.Amount;

    /// <summary>Refuses what the user wants to buy, when he can't hold it.</summary>
    public void RequireRoomFor(CommonItem item)
    {
        if (item.Amount <= 0 || !HasRoomFor(item))
            throw new Refusal(
                ErrorType.Notification,
                item.Type switch
                {
                    CommonItemType.ConsumableItem => "かばんがいっぱいで、持てません。",
                    CommonItemType.MyRoomObject or CommonItemType.MyRoomDecoration =>
                        "しまう場所がありません。何かを売ってからにしましょう。",
                    _ => "これ以上は、持てません。",
                }
            );
    }

    /// <summary>Takes away an item that is used up or thrown away.</summary>
    public void Discard(UserConsumableItem item)
    {
        item.UsageNum = 0;
        Change(item);
        server.Store.Remove<UserConsumableItem>(UserId, item.UserConsumableItemId);
    }

    /// <summary>Pays with coins, sparks and the like.</summary>
    public void PayItem(int itemId, int amount, string refusal = "足りないものがあります。")
    {
        var item = Find<UserItem>(itemId.ToString());
        // Who paid less than nothing would earn by it.
        if (amount < 0 || amount > (item?.Amount ?? 0))
            throw new Refusal(ErrorType.Notification, refusal);
        if (item is null)
            return;
        item.Amount -= amount;
        Change(item);
    }

    /// <summary>Free gold goes first. The client says what it believes to have, so that nobody pays by a wrong count.</summary>
    public void PayGold(int amount, int believed)
    {
        var gold = Find<UserCurrentGold>() ?? new UserCurrentGold();
        if (amount > 0 && believed != gold.Gold)
            throw new Refusal(
                ErrorType.UnmatchBalance,
                "ゴールドの数が変わっていました。たしかめて、もう一度えらんでください。"
            );
        if (amount < 0 || amount > gold.Gold)
            throw new Refusal(ErrorType.Notification, "ゴールドが足りません。");
        var free = Math.Min(amount, gold.FreeGold);
        gold.FreeGold -= free;
        gold.PaidGold -= amount - free;
        gold.Gold -= amount;
        Change(gold);
    }
}
