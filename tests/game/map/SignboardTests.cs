/*
 * Plays what can be found at signs and boxes in the town: quests, a reward, people who remember
 * something, news and a post box. Read is the shared way to a quest: it hands the sign manager a
 * made-up answer with one sign near the robot, steps onto that sign and waits for the quest's
 * page. The tests then leave that page or press its buttons, and check the client's lists, the
 * map's goal or the server's store. Whatever a test changes on the server for the town's first
 * look is done before GoToTown.
 */
using Brevant;
using Brevant.Net;
using Country;
using LocalServers.Game;
using Surroundings = LocalServers.Game.Surroundings;

namespace Tests.Game.Maps;

/// <summary>Signs tell of quests.</summary>
public sealed class SignboardTests() : PlayedTests(part: 10)
{
    [Fact]
    public void A_sign_opens_its_quest()
    {
        const int boss = 39;
        player.GoToTown();
        // The sign is kept because its end is awaited further down, long after its page was
        // closed.
        var sign = Read(boss);
        album.Shoot(player, "quest");
        player.Press(Key.Escape);
        // Nothing was accepted by a tap: Read only steps up to the sign, and Escape closes the
        // page. Reading alone has to put the quest in the list.
        player.WaitFor(
            () => UserManager.I.UserQuestList!.Exists(quest => quest.QuestId == boss),
            "the quest in the list"
        );
        player.WaitForTown();
        player.WaitFor(
            () =>
                SceneObject
                    .FindAll<MapDungeon>()
                    .Exists(entrance => entrance.Data.LocationSourceType == LocationSourceType.QuestNamedArea),
            "the dungeon of its BOSS"
        );
        player.Step(60);
        player.WaitFor(() => sign.IsDestroyed, "the end of the sign");
        // News comes last because ReadNews jumps to another place, away from the dungeon and the
        // sign that were checked here.
        ReadNews();
        player.AssertHeard(SoundId.SE.MapDungeonAppearance);
        player.AssertNoErrors();
    }

    /// <summary>Puts up the sign of a quest beside the robot, which reads it.</summary>
    MapSignboard Read(int quest)
    {
        var here = Map.PlayerManager.PlayerPosToLatLng;
        // The manager gets its answer directly, so the test needs no real sign nearby. A latitude
        // .0002 higher is about 22 metres to the north, since a degree is about 111 kilometres.
        SceneObject
            .FindAny<MapSignboardManager>()!
            .OnResponse([
                new Signboard
                {
                    SignboardId = quest,
                    QuestId = quest,
                    Category = QuestCategory.Collect,
                    DifficultyLevel = QuestDifficultyLevel.EASY,
                    Latitude = here.Lat + .0002,
                    Longitude = here.Lng,
                },
            ]);
        MapSignboard? sign = null;
        // Other signs may stand in the town too, so this one is picked by its quest. The variable
        // is set within the condition and is surely not null once the wait is over.
        player.WaitFor(
            () => (sign = SceneObject.FindAll<MapSignboard>().Find(one => one.Data.QuestId == quest)) is not null,
            "a sign"
        );
        player.Step(20);
        album.Shoot(player, "sign");
        // Standing on the sign is what opens the quest; no button is pressed for it.
        Map.PlayerManager.SetPlayerPosition(sign!.Transform.Position, false, false);
        player.WaitFor(() => SceneObject.FindAny<UIMapQuestDetail>() is not null, "the quest");
        player.Step(60);
        return sign;
    }

    /// <summary>The gift that the quest asks for is whole already.</summary>
    [Fact]
    public void Who_takes_his_reward_at_the_sign_walks_on()
    {
        const int parfait = 10,
            gift = 3000020;
        var call = player.Call();
        // Puts a full page for this gift into his book before the town is entered, with none sent
        // yet. The id has to be in the master's table, or Find gives null and the page can't be
        // made.
        call.Change(
            YellBook.Page(
                Array.Find(call.Master.Tables.GiftItemList, one => one.Id == gift)!,
                UserGiftItemBook.FULL_PERCENT_VALUE,
                sent: 0,
                call.Now
            )
        );
        player.GoToTown();
        Read(parfait);
        player.Tap("うけとる");
        // A quest that isn't in his list gives null, which differs from Received, so the wait
        // simply goes on.
        player.WaitFor(() => UserManager.I.FindUserQuest(parfait)?.Status == QuestStatus.Received, "the reward");
        player.GoBack(() => SceneObject.FindAny<UIMapQuestDetail>() is null, "the walk");
        player.WaitForTown();
        var start = Map.PlayerManager.PlayerPos;
        // Drags the walking button for 60 steps. A page that still held the robot would leave its
        // position where it was, so the distance from the start tells whether it is free.
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(60));
        Assert.True((Map.PlayerManager.PlayerPos - start).Length() > 1, "the robot still waits");
        player.AssertNoErrors();
    }

    /// <summary>The story looks for parcels, which lie everywhere, and so does the second quest.</summary>
    [Fact]
    public void On_the_storys_way_a_sign_can_lead_elsewhere_and_back()
    {
        const int parcels = 18,
            waterside = 4,
            listener = 13;
        // The part is put in the store before GoToTown, and the next check relies on it: the first
        // goal has to be the story's.
        global::LocalServers.Game.Story.PutInto(player.Servers.Game.Store, player.Id, parcels);
        player.GoToTown();
        Assert.True(Map.DestinationManager.MapDestination is { IsEpisode: true });
        Read(waterside);
        player.Tap("ここへ行く");
        // The goal may be null or have no quest while it changes; both compare as unequal to the
        // number.
        player.WaitFor(() => Map.DestinationManager.MapDestination?.Quest?.QuestId == waterside, "the way there");
        player.GoBack(() => Player.IsWalking, "the walk");
        // First way back: the goal is a quest again, and choosing the story must replace it with
        // an episode.
        Choose(listener);
        new Follower(player).ChooseStory();
        Assert.True(Map.DestinationManager.MapDestination is { IsEpisode: true }, "no parcel leads back");

        // Second case: the robot reads the sign of the very quest that is its goal. The goal then
        // has to change from the sign to an enemy.
        Choose(listener);
        Read(listener);
        player.GoBack(() => SceneObject.FindAny<UIMapQuestDetail>() is null, "the walk");
        player.WaitFor(() => Map.DestinationManager.MapDestination is { IsEnemyTarget: true }, "the way on");
        player.AssertNoErrors();

        void Choose(int quest)
        {
            var sign = Map.QuestManager.ToDestination(Quests.Rule(player.Call(), quest).Quest);
            // The goal is laid where the robot stands, so it has no way to go before the sign is
            // read.
            sign.LatLng = Map.PlayerManager.PlayerPosToLatLng;
            Map.Dispatcher.Dispatch(MiniMapIconManager.Event.SetDestination, sign);
            player.WaitForTown();
            // The town can be there while input is still locked; a tap in that time would be lost
            // on the steps that follow.
            player.WaitFor(() => !InputManager.I.UIBlocker.IsLocked, "the choice");
        }
    }

    /// <summary>The three stand where the quest leads, one after the other.</summary>
    [Fact]
    public void Three_people_remember_whose_umbrella_it_is()
    {
        const int umbrella = 44;
        player.EnterRoom();
        // The quest is opened on the server with a call made by hand, before the town is entered,
        // so the town already finds it open.
        var call = new Call(player.Servers.Game, UserManager.I.UserData.Id, new ResponseBase());
        var rule = Quests.Rule(call, umbrella);
        Quests.Open(call, rule);
        player.GoToTown();
        // All three signs carry the same quest number, so that can't tell them apart. The objects
        // already visited are remembered instead.
        HashSet<MapSignboard> met = [];
        // The sentences are also the order that is demanded: the sign found in each round has to
        // say the next of them, or the wait fails.
        foreach (var word in (string[])["ひどい雨の日", "お客さんは、ひとり", "赤いかさを貸して"])
        {
            MapSignboard? sign = null;
            player.WaitFor(
                () =>
                    (
                        sign = SceneObject
                            .FindAll<MapSignboard>()
                            .Find(one => one.Data.QuestId == umbrella && !met.Contains(one))
                    )
                        is not null,
                $"the one who says {word}"
            );
            met.Add(sign!);
            player.WaitForTown();
            Map.PlayerManager.SetPlayerPosition(sign!.Transform.Position, false, false);
            player.WaitFor(() => player.Sees(word), word);
            player.Step(30);
            album.Shoot(player, "witness");
            player.Tap("わかった");
            // After the first two the robot walks on, but after the third the result comes up
            // instead, so either ends the round. Escape is pressed only while the quest's page is
            // open.
            player.WaitFor(
                () =>
                {
                    if (SceneObject.FindAny<UIMapQuestDetail>() is not null)
                        player.Press(Key.Escape);
                    return Player.IsWalking || SceneObject.FindAny<UIMapQuestResult>() is not null;
                },
                "the walk"
            );
        }
        player.WaitFor<UIMapQuestResult>();
        player.AssertHeard(SoundId.SE.MapQuestIconAppearance);
        player.AssertNoErrors();
    }

    /// <summary>Reads news on the next of the signs that go once they were read.</summary>
    void ReadNews()
    {
        const double far = 20_000;
        var here = Map.PlayerManager.PlayerPosToLatLng;
        // Takes the first news sign that the server has within the given distance at its present
        // time. First throws if there is none.
        var sign = Surroundings
            .News.Around(Globe.ToSpot(here.Lat, here.Lng), player.Servers.Game.Clock.Now, far)
            .First();
        var (latitude, longitude) = Globe.ToDegrees(sign.At);
        // Lands about 33 metres north of the sign, so that the robot still has to walk to it.
        player.JumpTo(new LatLng(latitude + .0003, longitude));
        MapInformationSpot? spot = null;
        // The server's id is compared, since other spots may be near.
        player.WaitFor(
            () =>
                (spot = SceneObject.FindAll<MapInformationSpot>().Find(found => found.Data.UniqueId == sign.Id))
                    is not null,
            "a sign with news"
        );
        player.WaitForTown();
        Dungeoneer.WalkTo(
            player,
            spot!.Transform.Position,
            () => SceneObject.FindAny<UINewsListItemDetail>() is not null,
            "the news"
        );
        player.AssertScreen<UINewsListItemDetail>("town-news");
        player.GoBack(() => SceneObject.FindAny<UINewsListItemDetail>() is null, "the walk");
        // A scale under .9 shows that the sign has begun to shrink but is still there. It is
        // hidden in the middle of that motion, and has to be destroyed all the same once it is
        // shown again.
        player.WaitFor(() => spot.Object.Find("Sign")!.Transform.LocalScale.X < .9f, "its last motion");
        // The folding map may hide it at any moment.
        spot.Object.ActiveSelf = false;
        player.Step();
        spot.Object.ActiveSelf = true;
        player.WaitFor(() => spot.IsDestroyed, "the end of the sign");
    }

    [Fact]
    public void A_post_box_takes_what_was_written()
    {
        const int postcard = 7000001;
        const string words = "きのうの歌、三回ききました";
        player.Give(CommonItem.Of(CommonItemType.Item, postcard));
        player.GoToTown();
        player.WaitFor<MapPostBox>();
        var place = SceneObject.FindAny<MapPostBox>()!.Transform.Position;
        Dungeoneer.WalkTo(player, place, () => SceneObject.FindAny<UIMapPostOfficeItem>() is not null, "the post box");
        player.AssertScreen<UIMapPostOffice>("town-post");
        // The name is read from whichever item FindAny gives, and the tap below asks in the same
        // way. Both have to get the same item for the later comparison to mean anything.
        var to = ReaderOf<UIMapPostOfficeItem>();
        player.Tap(SceneObject.FindAny<UIMapPostOfficeItem>()!.Object.GetInChildren<Button>()!);
        player.WaitFor<UIMapPostOfficeEdit>();
        player.WaitFor(() => ReaderOf<UIMapPostOfficeEdit>() == to, "a postcard to the one who was tapped");
        player.Step(30);
        var card = SceneObject.FindAny<UIMapPostOfficeEdit>()!.Object.GetInChildren<TextInput>()!;
        // The sentence has 13 characters, so ten of them make 130, which is refused. The single
        // sentence is accepted further down, so the limit lies somewhere between.
        player.Type(card, string.Concat(Enumerable.Repeat(words, 10)));
        player.Tap("ポストに入れる");
        player.WaitFor(() => player.Sees("長すぎます"), "why it can't be sent");
        player.Tap("OK");
        player.Type(card, words);
        player.AssertScreen<UIMapPostOfficeEdit>("town-postcard");
        player.Tap("ポストに入れる");
        player.Tap("はい");
        player.AssertScreen<UILetterSent>("town-posted");
        // Single also demands that the refused text was not stored as a second letter.
        Assert.Equal(words, player.Servers.Game.Store.All<PostedLetters.Posted>("").Single().Letter.Message);
        // No card is left, and the steps below need that: they expect a refusal for want of one.
        Assert.Equal(0, UserManager.I.GetItemAmount(postcard));
        // The next one is empty.
        player.GoBack(() => Map.UIManager.Peak is UIMapPostOffice, "the post box again");
        player.Tap(SceneObject.FindAny<UIMapPostOfficeItem>()!.Object.GetInChildren<Button>()!);
        player.AssertScreen<UIMapPostOfficeEdit>("town-postcard-none");
        // Without a card he can't send it, but his words wait for him.
        var field = SceneObject.FindAny<UIMapPostOfficeEdit>()!.Object.GetInChildren<TextInput>()!;
        Assert.Equal("", field.Value);
        player.Write(field, words);
        // The draft has to be in the saved data at once, before anything is sent. The search is
        // for the plain words, so the JSON must hold them unescaped.
        Assert.Contains(words, PrefsJson.Write(AppCryptoPrefs.GetData<MapSaveData>()));
        player.Tap("ポストに入れる");
        player.WaitFor(() => player.Sees("が足りません"), "why it can't be sent");
        player.Tap("OK");
        // Another card begins with its own, and what he erases is gone.
        Assert.Equal("", Begin(theme: 1).Value);
        // Drafts belong to a theme: theme 1 was empty, while theme 0 still has the words. Once
        // they are erased, opening theme 0 again has to give an empty field.
        field = Begin(theme: 0);
        Assert.Equal(words, field.Value);
        player.Type(field, "");
        Assert.Equal("", Begin(theme: 0).Value);
        player.AssertHeard(SoundId.SE.MapSendLetter);
        player.GoBack(() => Map.UIManager.Peak is UIMapMain, "the walk");
        player.AssertNoErrors();

        TextInput Begin(int theme)
        {
            // Goes back to the list first, so it can be called while a card is open. The theme is
            // just the index among the items that FindAll gives, and the field is looked up anew,
            // as the earlier one belonged to the card that was left.
            player.GoBack(() => Map.UIManager.Peak is UIMapPostOffice, "the post box again");
            player.Step(30);
            player.Tap(SceneObject.FindAll<UIMapPostOfficeItem>()[theme].Object.GetInChildren<Button>()!);
            player.WaitFor(() => Map.UIManager.Peak is UIMapPostOfficeEdit, "the card");
            player.Step(30);
            return SceneObject.FindAny<UIMapPostOfficeEdit>()!.Object.GetInChildren<TextInput>()!;
        }
    }

    /// <summary>
    /// Works for the list's item and for the card, since both name this text m_ToText. First throws
    /// if no text has that name.
    /// </summary>
    static string ReaderOf<T>()
        where T : Component =>
        SceneObject.FindAny<T>()!.Object.GetAllInChildren<Text>().First(text => text.Object.Name == "m_ToText").Value;
}
