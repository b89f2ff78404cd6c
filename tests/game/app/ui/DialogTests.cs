/*
 * Opens the game's dialogs, toast and live notice from the room and answers them by touches or the
 * back key. Callbacks write into the shared list heard, whose order shows who answered and when.
 * Most tests remember the top of the game stack first and wait for the same screen at the end,
 * which shows that nothing was left lying on it.
 */
using Brevant;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Tests.Game.App.Ui;

/// <summary>Dialogs in the running game, answered by touches and by the back key.</summary>
public sealed class DialogTests : PlayedTests
{
    /// <summary>
    /// A type of its own, by which the toast can be recognised on top of the stack.
    /// </summary>
    public sealed class ToastForTests : UIMessageToastCommon;

    readonly List<string> heard = [];
    UIManager Ui => UIManager.I;

    public DialogTests() => player.EnterRoom();

    [Fact]
    public void The_back_key_answers_the_dialog_in_front_and_no_other()
    {
        var screens = Ui.UIGameStacker.Peek();
        Ui.OpenYesNoDialog("", "出かけますか？", () => heard.Add("yes"), () => heard.Add("no"));
        // This dialog and the next are of the system and queue among themselves: the second
        // appears when the first is answered. The question above isn't part of that queue and is
        // seen at the same time as the first.
        Ui.OpenSystemConform("", "まちますか？").ObserveSuccess(answer => heard.Add($"first {answer}"));
        Ui.OpenSystemDialog("", "おわりました").ObserveSuccess(answer => heard.Add($"second {answer}"));
        player.WaitFor(() => player.Sees("出かけますか？") && player.Sees("まちますか？"), "two dialogs");
        Assert.False(player.Sees("おわりました"));

        // The back key means no where there is a choice, and yes where a dialog can just be
        // confirmed. The system's dialogs are answered before the question, though that was opened
        // first.
        Back("first False");
        player.WaitFor(() => player.Sees("おわりました"), "the next dialog");
        Back("second True");
        Back("no");
        player.WaitFor(() => Ui.UIGameStacker.Peek() == screens, "the end of the dialog");
        Assert.Equal(["first False", "second True", "no"], heard);
        player.AssertNoErrors();
    }

    /// <summary>Each dialog is opened with all the parts that it can have.</summary>
    [Fact]
    public void Each_kind_of_dialog_shows_what_it_was_given()
    {
        var screens = Ui.UIGameStacker.Peek();
        // The name picks the picture to compare with. Each dialog is closed and the stack checked
        // before the next opens, so a leftover is blamed on the right kind.
        foreach (
            var (name, open) in ((string, Action)[])
                [
                    ("ok", () => Ui.OpenOkDialog("題", "本文", subMessage: "注")),
                    ("question", () => Ui.OpenYesNoDialog("", "本文", subMessage: "注", subMessage3: "小さな注")),
                    ("robot", () => Ui.OpenYesNoRoidDialog("題", "本文", subMessage: "注")),
                    ("system", () => Ui.OpenSystemDialog("題", "本文", "注", "二つめの注")),
                ]
        )
        {
            open();
            player.AssertScreen<UIDialog>($"dialog-{name}");
            player.GoBack(() => SceneObject.FindAny<UIDialog>() is null, "the end of the dialog");
            Assert.Equal(screens, Ui.UIGameStacker.Peek());
        }
        // The dialog of an error may show any performer, so it isn't compared.
        foreach (
            var (open, answers) in ((Action, string[])[])
                [
                    (() => Ui.OpenErrorDialog(ErrorCode.NETWORK_NOT_REACHABLE), ["OK"]),
                    (() => Ui.OpenErrorConfirm(ErrorCode.NETWORK_NOT_REACHABLE), ["いいえ", "はい"]),
                ]
        )
        {
            open();
            // Both dialogs of the error read the same down to the number for enquiries and differ
            // in their buttons: OK alone, or no and yes.
            player.AssertReads<UIDialog>([
                "通信エラー",
                "電波がとどきませんでした",
                "お問い合わせ番号：102101",
                .. answers,
            ]);
            player.GoBack(() => SceneObject.FindAny<UIDialog>() is null, "the end of the error");
        }
        Ui.OpenImageDialog(UIImageDialog.AssetPath, null, "本文", subMessage: "注");
        player.AssertScreen<UIImageDialog>("dialog-image");
        player.GoBack(() => SceneObject.FindAny<UIImageDialog>() is null, "the end of the picture");
        // This one is pushed onto the stack of the OutGameUIManager by hand, with the parameters
        // it needs. The player's own data serve as the friend's.
        OutGameUIManager.I.UIStacker.Push<UIFriendRegisterDialog>(
            UIFriendRegisterDialog.AssetPath,
            new FriendRegisterDialogParam
            {
                Dispatcher = new EventDispatcher<EventHandlerAttribute>(),
                User = UserManager.I.UserData,
            }
        );
        player.AssertScreen<UIFriendRegisterDialog>("dialog-friend");
        player.GoBack(() => SceneObject.FindAny<UIFriendRegisterDialog>() is null, "the end of the friend");
        player.AssertNoErrors();
    }

    [Fact]
    public void A_dialog_with_a_time_closes_itself_alone()
    {
        var screens = Ui.UIGameStacker.Peek();
        Ui.OpenTimeDialog("", "ほぞんしました", () => heard.Add("over"), interval: 0.5f);
        Ui.OpenOkDialog("", "もう一つ", () => heard.Add("ok"));
        player.WaitFor(() => player.Sees("もう一つ"), "the dialog above");
        // A second passes, twice the interval, and still nothing may be heard: the dialog with the
        // time mustn't close while another lies above it.
        player.Step(60);
        Assert.Empty(heard);
        player.Tap("OK");
        player.WaitFor(() => heard.Count == 2 && Ui.UIGameStacker.Peek() == screens, "the end of both");
        // The dialog above answers first, and the one beneath closes by itself after that, without
        // a touch.
        Assert.Equal(["ok", "over"], heard);
    }

    [Fact]
    public void A_toast_goes_after_its_time_and_takes_nothing_along()
    {
        var screens = Ui.UIGameStacker.Peek();
        var template = new SceneObject("toast", withBox: true);
        // The template stays inactive until the push has succeeded, and is switched on in the
        // handler below.
        template.ActiveSelf = false;
        template.Add<ToastForTests>();
        // The load function hands over the object made above, so nothing is loaded by the path.
        Ui.UIGameStacker.Push<ToastForTests>(
                "",
                new UIStacker.DefaultParam { loadFunction = _ => FutureHelper.Success(template) }
            )
            .ObserveSuccess(toast => toast.Object.ActiveSelf = true);
        player.WaitFor(() => Ui.UIGameStacker.Peek() is ToastForTests, "the toast");
        Ui.OpenOkDialog("", "とちゅう");
        player.WaitFor(() => player.Sees("とちゅう"), "the dialog");
        // For three seconds the dialog lies over the toast and must survive them. When it is
        // closed, the toast has to go too, down to the screen from before.
        player.Step(180);
        Assert.True(player.Sees("とちゅう"));
        player.Tap("OK");
        player.WaitFor(() => Ui.UIGameStacker.Peek() == screens, "the end of the toast");
    }

    [Fact]
    public void All_pages_are_read_before_ok_comes()
    {
        // The texts count from 1 but the callback counts from 0, so "2ページ" is heard as "page 1".
        var pages = Enumerable
            .Range(1, 3)
            .Select(page => new UIScrollDialog.ImageInfo
            {
                AssetPath = $"Atlas/CommonUI/{page}",
                Message = $"{page}ページ",
            })
            .ToArray();
        Ui.OpenScrollDialog("", pages, () => heard.Add("ok"), onChangePage: page => heard.Add($"page {page}"));
        player.Tap("つぎへ");
        player.WaitFor(() => player.Sees("2ページ"), "the next page");
        Assert.False(player.Sees("OK"));
        // Before the last page the back key turns the page like the button does, instead of
        // closing the dialog. Page index 2 is the last of three, where OK takes the place of the
        // button for the next.
        Back("page 2");
        Assert.False(player.Sees("つぎへ"));
        player.Tap("OK");
        player.WaitFor(() => heard.Contains("ok"), "the answer");
        // "page 0" is in the list without a tap, so the callback also runs for the page shown
        // first.
        Assert.Equal(["page 0", "page 1", "page 2", "ok"], heard);
    }

    [Fact]
    public void A_new_live_notice_stays_though_the_last_one_was_going()
    {
        var notice = Ui.LiveNotice!;
        notice.RequestShow("まもなくはじまります");
        player.WaitFor(() => player.Sees("まもなくはじまります"), "the notice");
        notice.RequestHide();
        // Three steps are too few for the notice to have gone, so the next request comes in the
        // middle of its hiding.
        player.Step(3);
        notice.RequestShow("はじまりました");
        // In this second the interrupted hiding would have come to its end. If it still ran, it
        // would take the new notice away.
        player.Step(60);
        Assert.True(player.Sees("はじまりました"));
        notice.RequestHide();
        player.WaitFor(() => !player.Sees("はじまりました"), "the end of the notice");
    }

    [Fact]
    public void Either_opinion_of_a_live_leads_on()
    {
        var screens = Ui.UIGameStacker.Peek();
        foreach (var button in new[] { "送る", "またこんど" })
        {
            Ui.OpenOpinionDialog(1, 1, () => heard.Add(button));
            if (button == "送る")
            {
                player.WaitFor<UIOpinionDialog>();
                var stars = SceneObject.FindAny<UIOpinionDialog>()!.Object.GetAllInChildren<Button>();
                // Index 3 is the fourth button of the dialog. An opinion is chosen before sending,
                // while putting it off needs none.
                player.Tap(stars[3]);
            }
            player.Tap(button);
            player.WaitFor(() => heard.Contains(button), button);
            Assert.Equal(screens, Ui.UIGameStacker.Peek());
        }
    }

    /// <summary>
    /// Waits until touches are unlocked, since a dialog in motion isn't ready for an answer, then
    /// presses back and waits for the given entry. The entry must not be in heard yet, or the last
    /// wait would end at once.
    /// </summary>
    void Back(string answer)
    {
        player.WaitFor(() => !InputManager.I.UIBlocker.IsLocked, "the end of the motion");
        Ui.Escape();
        player.WaitFor(() => heard.Contains(answer), answer);
    }
}
