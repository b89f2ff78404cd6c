/*
 * Plays evenings from the home through the screens themselves, with local servers behind them:
 * lessons, a letter, gifts, questions, games and bells. Most tests make a player, go to the room
 * and call Enter, which sets the acts and the server's clock and leads him through the door; other
 * test classes use it too. After that a test taps, waits until the screen or the purse has
 * changed, and compares numbers. Local functions build on what earlier ones have left on the
 * stage, so their order matters.
 */
using System.Globalization;
using Brevant;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Share;
using Desktop;
using LocalServers.Game;
using LocalServers.Performers;
using Quorix.Pelloma.Media;

namespace Tests.Game.Live;

/// <summary>Visits to lives and letters, from the home.</summary>
[Collection("engine")]
public sealed class VisitTests
{
    readonly Album album = new();

    /// <summary>Every step of the lesson waits for a tap, and it comes once. The lesson about gifts ends on the sheet of the first one, which he can't pay.</summary>
    [Fact]
    public void A_new_viewer_is_taught_once()
    {
        using var player = new Player(part: 10);
        player.EnterRoom();
        // Clearing them must come before Enter, since the lesson begins in the live.
        player.Forget(DividedTutorialFlag.LiveView, DividedTutorialFlag.HowToUseGiftItem);
        Enter(player, "TwelveRoles ToyBox");
        Follow("エールを贈る");
        player.WaitFor(() => UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.LiveView), "the end of the lesson");
        Assert.True(Screen.KeepsAwake, "the screen goes dark for who only watches");

        // Each pull counts at once, whatever the others do.
        var before = Pulls();
        for (var i = 0; i < 5; i++)
            player.Tap(SceneObject.FindAny<UILiveTapCheer>()!.Object.GetInChildren<Button>()!);
        // Five are his own. The room above that, up to nine, is for pulls of others in the
        // meantime.
        Assert.InRange(Pulls() - before, 5, 9);
        Assert.InRange(Bursts(), 1, 5);
        player.Step(60);
        Assert.Equal(0, Bursts());

        player.TapNamed("m_GiftButton");
        Follow("ステージへ");
        player.WaitFor(UserManager.I.IsEndLiveTutorial, "the end of the lesson about gifts");
        // Too little for either place: he is refused once for stamps and once for gold, and the
        // sheet stays open between the two.
        player.KeepOnly(stamps: 1, gold: 19);
        player.TapNamed("m_FavoriteButton");
        player.AssertScreen<UILiveGiftConfirm>("live-gift-unpaid");
        player.Tap("ステージへ");
        player.WaitFor(() => player.Sees("エール切手が足りません"), "what he lacks for the stage");
        player.Tap("OK");
        player.Tap("センターへ");
        player.WaitFor(() => player.Sees("ゴールドが足りません"), "what he lacks for its middle");
        player.Tap("OK");
        player.AssertNoErrors();

        static int Pulls() =>
            int.Parse(
                SceneObject.FindAny<UILiveTotalTapCheer>()!.Object.GetInChildren<Text>()!.Value,
                NumberStyles.AllowThousands,
                CultureInfo.InvariantCulture
            );

        static int Bursts() => SceneObject.FindByName("m_EffectRoot")!.Children.Count(burst => burst.Active);

        // a step that still comes takes no tap
        bool GoesOn(string step)
        {
            player.Touch(new Vector2(.5f, .05f));
            // When the last step is gone, Title is null, which differs from the step too and so
            // ends the wait.
            return Title() != step;
        }

        static string? Title() => SceneObject.FindAny<UILiveTutorialContent>()?.Object.GetInChildren<Text>()?.Value;

        void Follow(params string[] steps)
        {
            foreach (var step in steps)
            {
                player.WaitFor(() => Title() == step, step);
                album.Shoot(player, step);
                player.WaitFor(() => GoesOn(step), $"the end of {step}");
            }
        }
    }

    /// <summary>He skips a letter and gets its present all the same. He draws another present, then the first again, and takes it. From then on the letter can only be read, as often as he likes.</summary>
    [Fact]
    public void A_letter_brings_a_present()
    {
        using var player = new Player(part: 13);
        player.EnterRoom();
        var (server, user) = (player.Servers.Game, UserManager.I.UserData.Id);
        // Written straight into the server's store, under the id that he has since he entered, and
        // before the list is opened.
        Letters.Write(server.Store, server.Master, user, 1, Letters.FirstTen, server.Clock.Now);
        player.Tap("おたより");
        player.Tap("ミカン");
        player.Tap("出だしが、十こ");
        player.Tap("とばす");
        var present = NextPresent("present");
        player.Tap("もう一度");
        // The presents alternate: the first, another, the first again. Their texts are what tells
        // them apart.
        Assert.NotEqual(present, NextPresent("another"));
        player.Tap("もう一度");
        Assert.Equal(present, NextPresent("the first again"));
        player.Tap("うけとる");
        album.Shoot(player, "taken", after: 120);
        player.Tap("わかった");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the home");
        Assert.Equal(
            UserGiftMessagePresentStatus.Received,
            server.Store.Find<UserGiftMessage>(user, "LetterMikanTen")!.PresentStatus
        );
        // The list is open again.
        player.Tap("ミカン");
        player.Tap("出だしが、十こ");
        // もう一度 starts the letter anew, which brings とばす back for the second round; とじる ends it.
        // Both rounds end at the result and not at a present, for that has been taken.
        foreach (var next in (string[])["もう一度", "とじる"])
        {
            player.Tap("とばす");
            player.KeepsTime = true;
            player.WaitFor<UIAGiftMessageResult>();
            player.KeepsTime = false;
            player.Tap(next);
        }
        player.WaitFor(Player.IsIn<MyRoomScene>, "the home again");
        player.AssertNoErrors();

        // The whole letter would take twice as long.
        string NextPresent(string picture)
        {
            player.KeepsTime = true;
            var now = Clock.Time;
            player.WaitFor<UIAGiftMessagePresent>();
            // Measured on the engine's clock from the call on, which follows the tap that skipped
            // or drew again.
            Assert.InRange(Clock.Time - now, 0, 15);
            player.KeepsTime = false;
            album.Shoot(player, picture, after: 180);
            // The text on the card stands for the present, for the caller to compare with the next
            // one.
            return ScreenText.Read(SceneObject.FindAny<UIAGiftPresent>()!.Object);
        }
    }

    /// <summary>A lesson would lie over the answers. Then the first touch of the lit button counts.</summary>
    [Fact]
    public void A_new_viewer_plays_first_and_is_taught_afterwards()
    {
        using var player = new Player(part: 8);
        player.EnterRoom();
        player.Forget(DividedTutorialFlag.LiveView, DividedTutorialFlag.HowToUseGiftItem);
        Enter(player, "quiz*1 ToyBox");
        player.WaitFor(
            () =>
            {
                // Within the condition, so that it holds at each look while he waits for the quiz,
                // and not just at the end.
                Assert.Null(SceneObject.FindAny<UILiveTutorial>());
                return SceneObject.FindAny<QuizUI>() is not null;
            },
            "a quiz"
        );
        // Whichever comes first ends the wait. If the lesson came while the quiz was still on, the
        // quiz would be found below and the test would fail.
        player.WaitFor(
            () => SceneObject.FindAny<QuizUI>() is null || SceneObject.FindAny<UILiveTutorial>() is not null,
            "the end of the quiz"
        );
        Assert.Null(SceneObject.FindAny<QuizUI>());
        player.AssertReads<UILiveTutorialContent>("エールを贈る");
        player.Step(30);
        // The lesson is over with the touch of the very button that it shows, and the gifts open, also on a slow line.
        player.MakeTrouble("""{ "path": "/api/tutorial/divided-flag-up", "late": 700 }""");
        // A bare touch at the button's place, not a Tap that looks for the button: it has to meet
        // whatever lies on top there, as his finger would.
        player.Touch(new Vector2(.667f, .053f));
        player.WaitFor(() => ScreenText.Read<UILiveTutorialContent>().Contains("ステージへ"), "the lesson about gifts");
        player.AssertNoErrors();
    }

    /// <summary>Stamps lead to the stage; gold leads to its middle, with words that all can read. What she wears is seen on her until it is taken off.</summary>
    [Fact]
    public void A_viewer_pays_as_he_chose_and_undresses_whom_he_dressed()
    {
        const string words = "いつも、ありがとう";
        using var player = new Player();
        player.Give(
            CommonItem.Of(CommonItemType.Item, CommonItem.MEMORY_PIECE_ID, 50),
            CommonItem.Of(CommonItemType.Gold, 0, 500)
        );
        player.EnterRoom();
        Enter(player, "ToyBox ToyBox");

        // What his gifts must have brought in all so far. AssertBrings adds to it, and the count
        // starts at 0 because he has given nothing yet.
        var points = 0;
        player.WaitFor(() => Looks() != "", "somebody on the stage");
        player.AssertScreen<UILiveHeader>("live-header");
        // The order counts. The accessory goes on over the dress that Dress leaves on her, each
        // gift adds to the same sum of points, the rankings need that sum, and the rewards come
        // when he has left.
        Dress();
        PutOnAccessory();
        GiveForStamps();
        GiveForGold();
        TurnOwnCamera();
        HideAndReport();
        ReadPointsAndRankings();
        LeaveAndHearOfRewards();
        player.AssertNoErrors();

        void Dress()
        {
            var gold = Purse().Gold;
            OpenGifts<UILiveOrnamentSelectItem>("衣装");
            player.AssertScreen<UILiveGiftSelect>("live-costumes");
            player.Tap("+900");
            // Whatever she wears this evening, she has it on by now.
            player.WaitFor<UILiveOrnamentConfirm>();
            var before = Looks();
            player.Tap("着てもらう");
            player.WaitFor(() => Looks() != before, "the dress");
            Assert.InRange(Purse().Gold, 0, gold - 1);
            AssertBrings(900);
            // One card tells all that this has brought.
            player.AssertReads<UILiveNotification>("届きました");
            album.Shoot(player, "dress");
            OpenGifts<UILiveOrnamentSelectItem>("衣装");
            player.Tap("着用中");
            player.WaitFor(() => Looks() == before, "what she wore");
            album.Shoot(player, "undressed");
            // She puts on again what he has paid for, at no cost.
            gold = Purse().Gold;
            OpenGifts<UILiveOrnamentSelectItem>("衣装");
            player.Tap("着られます");
            player.WaitFor(() => Looks() != before, "the dress again");
            // It may bring no points either: the next AssertBrings expects 900 + 400 = 1300, and a
            // second 900 would make it 2200.
            Assert.Equal(gold, Purse().Gold);
        }

        void PutOnAccessory()
        {
            var (before, gold) = (Looks(), Purse().Gold);
            OpenGifts<UILiveOrnamentSelectItem>("アクセサリー");
            player.Tap("+400");
            player.WaitFor<UILiveOrnamentConfirm>();
            player.Tap("着てもらう");
            player.WaitFor(() => Looks() != before, "something small on her");
            Assert.Equal(gold - 80, Purse().Gold);
            AssertBrings(400);
            album.Shoot(player, "accessory");
            OpenGifts<UILiveOrnamentSelectItem>("アクセサリー");
            player.Tap("着用中");
            player.WaitFor(() => Looks() == before, "her dress alone");
        }

        void GiveForStamps()
        {
            var (stamps, gold) = Purse();
            OpenGift();
            player.AssertScreen<UILiveGiftConfirm>("live-gift");
            // Read before the tap, for the sheet with its price is left then.
            var price = Number("m_StagePriceText");
            player.Tap("ステージへ");
            Flick("stamps");
            // A change in either purse ends the wait, and the next line tells whether it was the
            // right one. With a price of 5 and 50 stamps, 45 are left and the gold is as before.
            player.WaitFor(() => Purse() != (stamps, gold), "the price in stamps");
            Assert.Equal((stamps - price, gold), Purse());
            AssertBrings(440);
        }

        void GiveForGold()
        {
            var (stamps, gold) = Purse();
            OpenGift();
            var price = Number("m_MainStagePriceText");
            var worth = Number("m_MainStagePointText");
            player.Tap("センターへ");
            player.WaitFor<UIGiftComment>();
            player.Type(SceneObject.FindAny<UIGiftComment>()!.Object.GetInChildren<TextInput>()!, words);
            // The counter shows 9/20 for these words: the comma is a letter like the others.
            Assert.True(player.Sees($"{words.Length}/20"), "nobody counts his letters");
            player.Tap("これでOK");
            Flick("gold");
            player.WaitFor(() => Purse() != (stamps, gold), "the price in gold");
            // Its points may have brought him a reward in gold.
            Assert.InRange(Purse().Gold, gold - price, gold - 1);
            // Stamps may come in with a reward, but none may go: he has paid in gold.
            Assert.InRange(Purse().Stamps, stamps, int.MaxValue);
            AssertBrings(worth);
            player.AssertReads<UILiveGiftCutIn>(UserManager.I.UserData.Name, words);
            player.Step(6 * 60);
            Assert.DoesNotContain(words, ScreenText.Read(SceneObject.FindAny<UILiveGiftCutIn>()!.Object));
            player.WaitFor(
                () => Comments().Contains($"{UserManager.I.UserData.Name} エールを贈りました"),
                "word of it among the comments"
            );
            player.WaitFor(() => SceneObject.FindAny<UILiveActorName>() is null, "a stage without her name");
            player.WaitFor(() => player.Sees("1<size=15pt>位"), "the first place among the givers");
        }

        void TurnOwnCamera()
        {
            player.TapNamed("m_TVButton_On");
            player.Step(30);
            var view = LiveCameraManager.I.Current!.Transform;
            var straight = view.Rotation;
            // Something that slides over the stage at that moment takes the finger.
            player.WaitFor(
                () =>
                {
                    // A fifth of the width to the side in 30 frames. What counts is an angle of
                    // more than 5 between the view now and the one at the start, so a slight sway
                    // of the camera isn't enough.
                    player.Pull(new Vector2(.5f, .6f), new Vector2(.2f, 0), frames: 30);
                    return Rotations.Between(straight, view.Rotation) > 5;
                },
                "another view"
            );
            player.TapNamed("m_TVButton_Off");
        }

        void HideAndReport()
        {
            var name = FindOther();
            player.AssertReads<UILiveBlockReportDialog>(name);
            player.Tap("かくす");
            player.Tap("はい");
            player.Tap("OK");
            // The space after the name keeps out longer names: hiding Ana says nothing of Anabel.
            player.WaitFor(() => !Comments().Any(comment => comment.StartsWith($"{name} ")), "a hall without him");
            // The first one is hidden by now, so the finger rests on a comment of somebody else.
            FindOther();
            player.Tap("運営に知らせる");
            player.Tap("場をあらしている");
            player.Tap("知らせる");
            player.WaitFor(() => player.Sees("町の係がたしかめます"), "thanks for that");
            player.Tap("OK");
        }

        void ReadPointsAndRankings()
        {
            // So far 900 + 400 + 440 = 1740 are sure, and the gift for the centre has to lift him
            // over 2000.
            player.WaitFor(() => Points() > 2000, "the points for all that");
            player.TapNamed("star");
            player.AssertScreen<UILivePointInfo>("live-gauge");
            player.Tap("ランキング");
            player.AssertReads<UILivePointRanking>("1", UserManager.I.UserData.Name, $"{Points():N0}pt");
            // Checked both ways: his row has the mark, and a row without his name hasn't.
            Assert.All(SceneObject.FindAll<UILivePointRankingItem>(), row =>
                Assert.Equal(
                    ScreenText.Read(row.Object).Contains(UserManager.I.UserData.Name),
                    row.Object.GetAllInChildren<Image>().Exists(image => image.Object.Name == "m_MyMark")
                )
            );
            // Others may have overtaken him.
            var his = SceneObject
                .FindAll<UILivePointRankingItem>()
                .Find(row => ScreenText.Read(row.Object).Contains(UserManager.I.UserData.Name))!;
            player.Tap(his.Object.GetInChildren<Button>()!);
            player.AssertReads<UIProfileDialog>(UserManager.I.UserData.Name);
            player.Step(30);
            player.GoBack(() => SceneObject.FindAny<UIProfileDialog>() is null, "the stage");
            player.TapNamed("star");
            player.Tap("コメント");
            player.AssertScreen<UILivePointInfo>("live-levels");
            player.ReadToEnd(SceneObject.FindAny<UILivePointInfo>()!.Object.GetInChildren<ScrollArea>()!);
            // Single fails with no frame and with two, so exactly one level may be marked as his.
            var own = SceneObject.FindAll<UICommentLevelRange>().Single(level => level.Object.Find("m_Frame")!.Active);
            Assert.Contains("7,000pt\n ～ 11,999pt", ScreenText.Read(own.Object));
            player.TapNamed("crown");
            player.AssertReads<UILivePointMonthlyRanking>("ミカン", "今月のファン", "1", UserManager.I.UserData.Name);
            player.TapNamed("close");
        }

        void LeaveAndHearOfRewards()
        {
            // By now all cards that told of something have been seen.
            player.Servers.Game.Clock.Now += TimeSpan.FromSeconds(30);
            player.GoBack(() => player.Sees("ライブから出ますか"), "the question");
            player.Tap("はい");
            player.WaitFor(Player.IsIn<MyRoomScene>, "the home");
            // Going back brings up one sheet after the other: the question, then the rewards, then
            // the points. The question has to be answered and sent off before the rewards are
            // looked for.
            player.GoBack(() => SceneObject.FindAny<UIOpinionDialog>() is not null, "a question how it was");
            // The fourth button, for the list starts at 0; a button put in front of it would shift
            // that.
            player.Tap(SceneObject.FindAny<UIOpinionDialog>()!.Object.GetAllInChildren<Button>()[3]);
            player.AssertScreen<UIOpinionDialog>("live-opinion");
            player.Tap("送る");
            player.GoBack(() => SceneObject.FindAny<UILiveRewardList>() is not null, "his rewards");
            player.AssertScreen<UILiveRewardList>("live-rewards");
            player.GoBack(() => SceneObject.FindAny<UIFanPointUpImpl>() is not null, "his points");
            player.AssertScreen<UIFanPointUpImpl>("live-points");
        }

        // Asserts that a gift brings as many points as were written beside it.
        void AssertBrings(int more)
        {
            // The sum is raised first, then the screen is given time to reach it. The 60 steps
            // after that are for points that come too much: after a dress and an accessory, 1300
            // must still be 1300.
            points += more;
            player.WaitFor(() => Points() >= points, $"{more} points");
            player.Step(60);
            Assert.Equal(points, Points());
        }

        // A finger rests on somebody's comment.
        string FindOther()
        {
            // Kept outside the condition, so that the row that passed it is the one that is
            // pressed. A row under something else can't be pressed, so IsOnTop leaves it out.
            UILiveChatMessage? other = null;
            player.WaitFor(
                () =>
                    (
                        other = SceneObject
                            .FindAll<UILiveChatMessage>()
                            .Find(row => row.UserId != UserManager.I.UserData.Id && IsOnTop(row.Object))
                    )
                        is not null,
                "somebody's comment"
            );
            var name = other!.Object.GetInChildren<Text>()!.Value;
            // A pull by nothing over 60 frames is a finger that rests.
            player.Pull(Reach.PlaceOf(other.Box), default, 60);
            return name;
        }

        static (int Stamps, int Gold) Purse() =>
            (UserManager.I.GetItemAmount(CommonItem.MEMORY_PIECE_ID), UserManager.I.GetCurrentTotalGoldCount());

        // What the performers wear as a text: for each her hair, the number of vertices of her
        // body's mesh, and how many mesh renderers hang on her. Two texts are compared, so a
        // change in any of the three counts as another look. A body that isn't there yet leaves a
        // gap instead of a number, and an empty stage gives an empty text.
        static string Looks() =>
            string.Join(
                ' ',
                SceneObject
                    .FindAll<ActorInfomation>()
                    .Select(actor =>
                        $"{actor.HairModelId} {actor.BodyRenderer?.Mesh?.VertexCount} {actor.Object.GetAllInChildren<MeshRenderer>().Count}"
                    )
            );

        // The gifts open at the page that was read last.
        void OpenGifts<T>(string page)
            where T : Component
        {
            // A sheet that is still closing would pass for the new one, and the taps would go to
            // it.
            player.WaitFor(() => SceneObject.FindAny<T>() is null, "the end of the last choice");
            player.TapNamed("m_GiftButton");
            player.Tap(page);
            player.WaitFor<T>();
            player.Step(30);
        }

        void OpenGift()
        {
            OpenGifts<UILiveGiftSelectItem>("図鑑");
            player.Tap(SceneObject.FindAny<UILiveGiftSelectItem>()!.Object.GetInChildren<Button>()!);
            player.WaitFor<UILiveGiftConfirm>();
            player.Step(30);
            // The gift turns until it stands upright.
            var gift = SceneObject.FindAny<GiftRenderCamera>()!.Object.Find("m_root")!.Transform;
            Assert.Equal(0, gift.LocalAngles.X, .1f);
        }

        // Takes the signs off both ends: +440pt becomes 440. The comma in 1,200pt is left to the
        // parser.
        static int Number(string name) =>
            int.Parse(
                SceneObject.FindByName(name)!.Get<Text>()!.Value.Trim('+', 'p', 't'),
                NumberStyles.AllowThousands,
                CultureInfo.InvariantCulture
            );

        void Flick(string picture)
        {
            // The pull has to wait for this state. The picture comes before it, for after it the
            // gift flies.
            player.WaitFor(
                () => SceneObject.FindAny<LiveGiftThrowEffectGate>()?.Current == ThrowState.WaitInput,
                "the gift before its gate"
            );
            album.Shoot(player, picture);
            player.Pull(new Vector2(.5f, .3f), new Vector2(0, .4f), frames: 2);
        }
    }

    /// <summary>He chose it before the game, and sends it off in the middle of its first round.</summary>
    [Fact]
    public void A_game_that_begins_leaves_a_viewer_his_gift()
    {
        using var player = new Player();
        player.Give(CommonItem.Of(CommonItemType.Gold, 0, 500));
        player.EnterRoom();
        // The welcome gives him time to choose before the game. Without it the first round could
        // begin before the sheet is open.
        Enter(player, "WelcomeMikan hal*1 ToyBox");
        player.TapNamed("m_GiftButton");
        player.Tap("図鑑");
        player.WaitFor<UILiveGiftSelectItem>();
        player.Step(30);
        player.Tap(SceneObject.FindAny<UILiveGiftSelectItem>()!.Object.GetInChildren<Button>()!);
        player.Tap("センターへ");
        player.WaitFor<UIGiftComment>();
        var gold = UserManager.I.GetCurrentTotalGoldCount();

        // The star is the covered card of a round. The sheet for his words stays open meanwhile,
        // and the typing below works only if the game has left it there.
        player.WaitFor(() => ScreenText.Read<HalUI>().Contains("[star]"), "the first round");
        player.Type(
            SceneObject.FindAny<UIGiftComment>()!.Object.GetInChildren<TextInput>()!,
            "いつも、たのしい時間をありがとう！"
        );
        album.Shoot(player, "writing");
        player.Tap("これでOK");
        player.WaitFor(
            () => SceneObject.FindAny<LiveGiftThrowEffectGate>()?.Current == ThrowState.WaitInput,
            "the gift before its gate"
        );
        player.Pull(new Vector2(.5f, .3f), new Vector2(0, .4f), frames: 2);
        player.WaitFor(() => UserManager.I.GetCurrentTotalGoldCount() < gold, "the price");
        album.Shoot(player, "given", after: 120);
        player.AssertNoErrors();
    }

    /// <summary>Of two answers the last one counts. In the game that follows he wins twice, and sees his points grow by that.</summary>
    [Fact]
    public void A_viewer_answers_a_question_writes_a_comment_and_plays_along()
    {
        const string words = "いい夜ですね、みなさん";
        using var player = new Player(part: 17);
        player.EnterRoom();
        // With a welcome first, so that nobody comes too late for the question.
        Enter(player, "WelcomeMikan ask answer hal*2", seconds: 25);

        player.WaitFor<UIVoteSelection>();
        player.Step(60);
        album.Shoot(player, "question");
        var answers = SceneObject.FindAll<UIVoteButton>();
        foreach (var answer in answers[..2])
        {
            player.Tap(answer.Object.GetInChildren<Button>()!);
            player.Step(120);
            // The list must hold just the button tapped last, so the second tap has to take the
            // mark from the first.
            Assert.Equal([answer], answers.FindAll(one => one.Object.Find("m_SelectedImage")!.Active));
        }
        var last = answers[1].Object.GetInChildren<Text>()!.Value;
        player.WaitFor<UIVoteResult>();
        player.Step(10);
        Assert.True(player.Sees($">{last}</color>"), $"{last} isn't shown as his answer");
        var server = player.Servers.Game;
        var live = server.Programme.Current(server.Clock.Now).Id;
        // The right shares are taken from the playbill on the server: the cues of its acts, of
        // these the questions, and of those the last.
        var told = server
            .Lives.PlaybillOf(live)
            .Acts()
            .SelectMany(one => one.Act.Cues(one.Tick))
            .Select(cue => cue.Info())
            .OfType<VoteQuestionTrackInfo>()
            .Last()
            .Options;
        foreach (var option in told)
        {
            // With 3 of 8 votes the share is 37.5, split into 37 and 5 because the screen writes
            // what follows the point in another size.
            var share = $"{100f * option.Result / told.Sum(one => one.Result):0.0}".Split('.');
            player.WaitFor(
                () => Rows().Contains($"{option.Option} {share[0]}<size=28>.{share[1]}%</size>"),
                $"{option.Option} with {share[0]}"
            );
        }

        // He begins to write, and looks at the stage: what he wrote waits for him.
        player.Write(OpenField(), "ま");
        player.Touch(new Vector2(.5f, .7f));
        player.WaitFor(() => SceneObject.FindAny<LiveCommentUI>() is null, "the other buttons");
        // Opened anew, the field still has what he wrote; Say then puts the whole comment there in
        // its place.
        Assert.Equal("ま", OpenField().Value);
        Say(words);
        player.WaitFor(() => Points() == 5, "the points for it");

        var game = server
            .Lives.GamesOf(server.Programme.Current(server.Clock.Now).Id)
            .Single(one => one.Type == LiveGameType.Hal);
        player.AssertReads<UILiveInformationBanner>("大きい？ 小さい？", "ソラ・ミカン");
        for (var round = 1; round <= 2; round++)
        {
            // The server's game is asked beforehand whether the answer 1, the high one, wins this
            // round. If not, he takes the low one, and either way he should win.
            var isHigh = game.Judge(round, "1").Status == LiveGameResultStatus.Win;
            // Fixed before the tap, or points that come quickly would be counted twice.
            var wanted = Points() + GameVerdict.Win.Points;
            player.WaitFor(() => ScreenText.Read<HalUI>().Contains("[star]"), "the covered card");
            player.TapNamed(isHigh ? "m_HighButton" : "m_LowButton");
            player.WaitFor(() => Points() >= wanted, "his points");
            player.Step(60);
            Assert.Equal(wanted, Points());
        }

        // The field is free again before the servers have answered.
        player.MakeTrouble("""{"path": "/api/live/send-message", "late": 1000, "times": 1}""");
        OpenField();
        Send("もう一回");
        // The first comment is held up for a second on its way, and yet the field opens empty.
        Assert.Equal("", OpenField().Value);
        // The line above has left the field open, which Say needs.
        Say("さいごに、もう一回");

        player.TapNamed("gear");
        player.Tap("設定");
        var settings = SceneObject.FindAny<UILiveOption>()!.Object;
        player.WaitFor(() => settings.GetAllInChildren<UIMenuOptionVolume>().Count == 4, "the settings");
        // Each slider gets a value of its own, .2, .4, .6 and .8, so that two that are mixed up
        // would show.
        foreach (var (i, volume) in settings.GetAllInChildren<UIMenuOptionVolume>().Index())
            player.Slide(volume.Object.GetInChildren<Slider>()!, .2f + .2f * i);
        var set = SaveData.I.Option;
        // Rounded to one place, since a pull on the slider needn't hit the value exactly.
        Assert.Equal(
            "0.2 0.4 0.6 0.8",
            $"{set.BgmVolume:0.0} {set.SeVolume:0.0} {set.VoiceVolume:0.0} {set.GayaVolume:0.0}"
        );
        player.GoBack(() => SceneObject.FindAny<UIMenuOptionVolume>() is null, "the live");
        player.AssertNoErrors();

        TextInput OpenField()
        {
            player.Tap("コメントする");
            player.WaitFor<LiveCommentUI>();
            return Field();
        }

        static TextInput Field() => SceneObject.FindAny<LiveCommentUI>()!.Object.GetInChildren<TextInput>()!;

        void Send(string comment)
        {
            // Needs an open field, as OpenField leaves it, and returns when that has closed; it
            // doesn't wait for the comment to appear.
            player.Write(Field(), comment);
            player.Tap("送る");
            player.WaitFor(() => SceneObject.FindAny<LiveCommentUI>() is null, "the end of writing");
        }

        void Say(string comment)
        {
            Send(comment);
            player.WaitFor(() => Comments().Contains($"{UserManager.I.UserData.Name} {comment}"), "his comment");
        }

        // One text for each answer, its parts joined by a space, so that answer and share are
        // compared together.
        static IEnumerable<string> Rows() =>
            SceneObject
                .FindAll<UIVoteResultDetailItem>()
                .Select(row => string.Join(' ', row.Object.GetAllInChildren<Text>().Select(text => text.Value)));
    }

    /// <summary>The live begins while he is at home.</summary>
    [Fact]
    public void Who_rings_a_bell_is_told_when_the_live_begins()
    {
        using var player = new Player(part: 11);
        var clock = player.Servers.Game.Clock;
        // The live that is on then asks for a ticket.
        clock.Now = clock.Now.Date.AddHours(14);
        player.EnterRoom();
        player.Servers.Game.Lives.Acts = "ToyBox";
        player.Tap("ライブ");
        player.Tap("見る");
        player.WaitFor(() => player.Sees("特等席のきっぷがいります"), "what he lacks");
        player.Tap("OK");
        UILiveMenuNotice? bell = null;
        // 14:15 is the next live after 14:00. The list may still be filling, so the bell is looked
        // for until it is there.
        player.WaitFor(() => (bell = BellOf("14:15")) is not null, "the next live");
        // The live's own page has a bell too, and both are one.
        player.Tap(bell!.Object.GetInParents<UILiveMenuItemBase>()!.Object.GetInChildren<Button>()!);
        player.WaitFor<UILiveDetailDialog>();
        Ring(SceneObject.FindAny<UILiveDetailDialog>()!.Object.GetInChildren<UILiveMenuNotice>()!, isSet: true);
        player.Tap("もどる");
        player.WaitFor(() => SceneObject.FindAny<UILiveDetailDialog>() is null, "the list");
        // One tap turns it off, so the bell in the list knew that the page had turned it on. With
        // a state of its own it would have been set now.
        Ring(bell, isSet: false);
        Ring(bell, isSet: true);
        player.EndGreetings();
        clock.Now = clock.Now.Date.AddHours(14).AddMinutes(15).AddSeconds(5);
        player.AssertScreen<UILiveShow>("live-begins");
        player.Tap("見る");
        player.KeepsTime = true;
        player.WaitFor(Player.IsIn<LiveScene>, "the live");
        player.AssertNoErrors();

        // The bell is found by the time in the text of the item around it, and is null until that
        // item is there.
        static UILiveMenuNotice? BellOf(string time) =>
            SceneObject
                .FindAll<UILiveMenuNotice>()
                .Find(bell => ScreenText.Read(bell.Object.GetInParents<UILiveMenuItemBase>()!.Object).Contains(time));

        void Ring(UILiveMenuNotice bell, bool isSet)
        {
            player.Tap(bell.Object.GetInChildren<Button>()!);
            // The list must have one entry, the live of this bell; with none or two the pattern
            // fails and the wait goes on.
            player.WaitFor(
                () => UserManager.I.UserLiveList is [{ } live] && live.EnabledPushNotification == isSet,
                $"a bell that is set: {isSet}"
            );
        }
    }

    /// <summary>
    /// The texts of a row joined by a space, so a comment reads as the name, a space and the words.
    /// Callers rely on that order.
    /// </summary>
    static IEnumerable<string> Comments() =>
        SceneObject
            .FindAll<UILiveChatContentBase>()
            .Select(row => string.Join(' ', row.Object.GetAllInChildren<Text>().Select(text => text.Value)));

    /// <summary>
    /// PlaceOf gives fractions of the screen, and HitTest is asked in pixels: (.5, .25) on 1000 by
    /// 2000 becomes (500, 500). What is hit has to be the row itself, not something above it.
    /// </summary>
    static bool IsOnTop(SceneObject row) =>
        HitTest.FindFirst(Reach.PlaceOf(row.Get<Box>()!) * new Vector2(Screen.Width, Screen.Height)) == row;

    /// <summary>His points as the screen shows them.</summary>
    static int Points() =>
        SceneObject
            .FindAny<UILivePoint>()!
            .Object.GetAllInChildren<Text>()
            .Select(text => text.Value.Split("<size=16pt>pt"))
            .Where(parts => parts.Length == 2)
            .Select(parts => int.Parse(parts[0], NumberStyles.AllowThousands, CultureInfo.InvariantCulture))
            .First();

    /// <summary>Enters a live with these acts, which began so many seconds ago. It waits until he sees the live, or for `isThere`.</summary>
    internal static void Enter(Player player, string acts, int seconds = 5, Func<bool>? isThere = null)
    {
        player.Servers.Game.Lives.Acts = acts;
        // The evening is on the day after the clock's own, so a second call in a test leads to a
        // new live: from one evening at 20:00:05 to the next.
        var clock = player.Servers.Game.Clock;
        isThere ??= Player.IsIn<LiveScene>;
        // Time stands until he is at the door: a busy machine may need longer for the way than some lives still last.
        clock.StandAt(clock.Now.Date.AddDays(1).AddHours(20).AddSeconds(seconds));
        player.Tap("ライブ");
        player.Tap("見る");
        player.KeepsTime = true;
        player.WaitFor(
            () =>
            {
                // some evenings cost something, and ask once more
                foreach (var answer in (string[])["見る", "はい"])
                    player.TryTap(answer);
                // Either sign is enough to let the clock run again. If it stood until isThere
                // held, a condition that needs time to pass would not come true.
                return SceneObject.FindAny<LiveUIController>() is not null || isThere();
            },
            "the live's door"
        );
        // It looks idle, but setting the clock lets it run on from the moment at which it stood;
        // without it the live would stand still during the last wait.
        clock.Now = clock.Now;
        player.WaitFor(isThere, "the live");
    }

    /// <summary>Enters a live in which a performer soon calls him to this game. Her device may need longer on a busy machine: she calls between two acts, and the next ones are short.</summary>
    internal static void EnterToBeCalled(Player player, string game)
    {
        // Half a minute in instead of 5 seconds, so that less is left to sit through before the
        // call.
        Enter(
            player,
            $"WelcomeMikan {game} FarewellIlve FarewellMomoka FarewellTamiro ReadySteady ToyBox HurryDance FarewellMikan",
            seconds: 30
        );
        // It returns once he has applied; whatever follows from that is left to the caller.
        player.Tap("応募する");
    }
}
