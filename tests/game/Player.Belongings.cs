using Brevant;
using Brevant.Net;
using LocalServers.Game;

namespace Tests.Game;

// What he has, and what his servers do to him.
public sealed partial class Player
{
    /// <summary>A consumable item with which tests fill the bag.</summary>
    const int Snack = 4000003;

    /// <summary>Gives him these items. Call it before he has entered the game.</summary>
    public void Give(params CommonItem[] items)
    {
        var call = Call();
        foreach (var item in items)
            call.Give(item);
    }

    /// <summary>The part of the story begins in this town, as if he had played all before it there. Call it before he has entered the game.</summary>
    public void LiveIn(string town)
    {
        var call = Call();
        WalkedPlace.Keep(call, Array.Find(call.Master.Tables.Cities, city => city.Name == town)!.LatLng);
        var part = global::LocalServers.Game.Story.Part(call).Episode.MainEpisodeId;
        global::LocalServers.Game.Story.BeginAt(Servers.Game.Store, Id, part);
    }

    /// <summary>Changes what he has. Call it, and all that use it, once he has entered the game. An answer that is still on its way would bring back what he had before.</summary>
    void Change(Action<Call> change)
    {
        WaitFor(() => !NetworkManager.I.IsAsking || UIManager.I.HasSystemDialog, "an answer");
        var call = Call();
        change(call);
        UserManager.I.ApplyUserDataSet(call.News);
    }

    /// <summary>Takes away all but so many stamps and so much gold.</summary>
    public void KeepOnly(int stamps, int gold)
    {
        SetAmount(CommonItem.MEMORY_PIECE_ID, stamps);
        SetGold(gold);
    }

    /// <summary>Sets how much he has of an item.</summary>
    public void SetAmount(int item, int amount) =>
        Change(call =>
        {
            var more = amount - (call.Find<UserItem>($"{item}")?.Amount ?? 0);
            if (more < 0)
                call.PayItem(item, -more);
            else
                call.Give(CommonItem.Of(CommonItemType.Item, item, more));
        });

    /// <summary>Sets how many coins he has.</summary>
    public void SetCoins(int amount) => SetAmount(CommonItem.COIN_ITEM_ID, amount);

    public void SetGold(int amount) =>
        Change(call =>
        {
            var held = call.Find<UserCurrentGold>()!.Gold;
            if (amount < held)
                call.PayGold(held - amount, held);
            else
                call.Give(CommonItem.Gold(amount - held));
        });

    /// <summary>Sets what is left in the robot's battery.</summary>
    public void SetStrength(int amount)
    {
        var stamina = new Stamina();
        Change(call =>
        {
            stamina = call.Find<Stamina>()!;
            stamina.Amount = amount;
            stamina.RecoveryStartedAt = call.Now;
            call.Change(stamina);
        });
        SceneObject
            .FindAny<MapManager>()
            ?.Dispatcher.Dispatch(MapPlayerStaminaController.ReceiveEvent.SyncStamina, stamina);
    }

    /// <summary>Fills the robot's bag, so that nothing more finds room.</summary>
    public void FillBag() =>
        Change(call =>
        {
            while (call.Give(CommonItem.Of(CommonItemType.ConsumableItem, Snack, 1)) > 0) { }
        });

    /// <summary>Takes back that these lessons were heard, so that they come again.</summary>
    public void Forget(params DividedTutorialFlag[] lessons)
    {
        var user = Servers.Game.Store.Find<User>(Id)!;
        foreach (var lesson in lessons)
            user.DividedTutorialFlag &= ~(1L << (int)lesson - 1);
        Servers.Game.Store.Save(user.Id, user);
        if (UserManager.IsValid() && UserManager.I.UserData is not null)
            UserManager.I.ApplyUser(user);
    }

    /// <summary>Lets requests fail from now on, by a list as in the servers' file `troubles.json`. A new list replaces the old one.</summary>
    public void MakeTrouble(string requests) =>
        File.WriteAllText(Path.Combine(ServerFolder, "troubles.json"), $"{{\"requests\": [{requests}]}}");

    /// <summary>Sends one line of notice to all games; null takes it away.</summary>
    public void MakeNotice(string? notice) =>
        File.WriteAllText(Path.Combine(ServerFolder, "troubles.json"), $"{{\"notice\": \"{notice}\"}}");

    /// <summary>Sets the state of the whole service: `notStarted`, `registrationStopped` or `recommendUpdate`; null when all is well.</summary>
    public void MakeServiceState(string? state) =>
        File.WriteAllText(Path.Combine(ServerFolder, "troubles.json"), state is null ? "{}" : $"{{\"{state}\": true}}");

    /// <summary>Interrupts the live that is on air, with this state; null lets it go on.</summary>
    public void BreakLive(LiveStatusState? state) =>
        File.WriteAllText(
            Path.Combine(ServerFolder, "troubles.json"),
            state is null ? "{}" : $"{{\"live\": \"{state}\"}}"
        );

    /// <summary>Stops the servers until `ReturnServers`: no request is answered.</summary>
    public void StopServers() => Servers.Dispose();

    public void ReturnServers()
    {
        var time = Servers.Game.Clock.Now;
        Servers = StartServers();
        Servers.Game.Clock.Now = time;
        GameProgram.UseServer(Servers.Url);
    }
}
