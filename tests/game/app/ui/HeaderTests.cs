/*
 * Drives the pager and the tab group by tapping their buttons in a simulated engine. The
 * constructor builds a canvas and binds one listener to the dispatcher. Each test copies built-in
 * widgets onto that canvas, initializes them with the same dispatcher and steps once before it
 * taps. It then compares the buttons' state with what the listener heard.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Tests.Engine;

namespace Tests.Game.App.Ui;

[Collection("engine")]
public sealed class HeaderTests : IDisposable
{
    sealed class Listener
    {
        public readonly List<string> Heard = [];

        [EventHandler(UIListPager.Event.UpdatePage)]
        public void OnPage() => Heard.Add("page");

        [EventHandler(UICommonTab.Event.Tab)]
        public void OnTab(int tab) => Heard.Add($"tab {tab}");
    }

    readonly BareEngine engine = new(BareEngine.BuiltIn);
    readonly EventDispatcher<EventHandlerAttribute> dispatcher = new();
    readonly Listener listener = new();
    readonly SceneObject canvas;

    public HeaderTests()
    {
        canvas = new SceneObject("canvas", withBox: true);
        canvas.Add<Canvas>();
        dispatcher.Bind(listener);
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_pager_turns_within_its_pages()
    {
        var pager = BuiltIn.Load<UIListPager>("Widgets/Pager")!.Copy(canvas);
        pager.Initialize(dispatcher);
        pager.Setup(new Pagination { CurrentPage = 1, LastPage = 3 });
        engine.Step();
        var buttons = pager.Object.GetAllInChildren<Button>();
        Check("1 / 3", false, false, true, true);
        // On page 1 the first button is unusable, so this tap changes nothing; the next one leads
        // to 2 / 3.
        engine.Tap(buttons[0]);
        engine.Tap(buttons[2]);
        Check("2 / 3", true, true, true, true);
        // This leads from page 2 to 3, where the last two buttons go dead, so the tap after it
        // isn't heard.
        engine.Tap(buttons[3]);
        engine.Tap(buttons[2]);
        Check("3 / 3", true, true, false, false);
        Assert.Equal(["page", "page"], listener.Heard);
        // A Pagination with no LastPage given is refused, and the current page stays at 3.
        Assert.Throws<InvalidOperationException>(() => pager.Setup(new Pagination { CurrentPage = 1 }));
        Assert.Equal(3, pager.CurrentPage);

        void Check(string text, params bool[] usable)
        {
            Assert.Equal(text, pager.Object.GetInChildren<Text>()!.Value);
            Assert.Equal(usable, buttons.Select(button => button.Interactable));
        }
    }

    [Fact]
    public void A_tab_is_chosen_by_its_press()
    {
        var root = BuiltIn.Load<SceneObject>("Widgets/Tabs")!.Copy(canvas);
        // The root sleeps until its tab array is set, so the group wakes with its tabs in place.
        root.ActiveSelf = false;
        var tabs = Enumerable
            .Range(0, 3)
            .Select(_ => BuiltIn.Load<SceneObject>("Widgets/Tab")!.Copy(root.Find("Content")))
            .Select(tab => (UICommonTab)tab.Add<UICommonTabEnableSwitch>())
            .ToArray();
        var group = root.Add<UICommonTabRoot>();
        group.tabs = tabs;
        root.ActiveSelf = true;
        var changes = new List<int>();
        group.Initialize(dispatcher, changes.Add, 0, false);
        // A second call must not add a second set of handlers, or one tap would be reported twice.
        group.Initialize(dispatcher, changes.Add, 0, false);
        engine.Step();
        Assert.Equal([false, true, true], tabs.Select(tab => tab.Object.Get<Button>()!.Interactable));
        engine.Tap(tabs[2].Object.Get<Button>()!);
        // The chosen tab's button is unusable by now, so this tap adds nothing.
        engine.Tap(tabs[2].Object.Get<Button>()!);
        Assert.Equal([2], changes);
        Assert.Equal(["tab 2"], listener.Heard);
        Assert.Equal([true, true, false], tabs.Select(tab => tab.Object.Get<Button>()!.Interactable));
    }
}
