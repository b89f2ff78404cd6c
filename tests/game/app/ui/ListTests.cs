/*
 * Checks two behaviours of lists: rows that open on named animation events, and the loading of
 * further pages at the end of a list. The first test sends names through an AnimEventReceiver to a
 * screen and reads what its list dispatcher passed on. The second moves a ScrollArea and completes
 * by hand the futures that ScrollPagingHelper asked for.
 */
using System.Collections;
using Brevant;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;
using Tests.Engine;

namespace Tests.Game.App.Ui;

[Collection("engine")]
public sealed class ListTests : IDisposable
{
    public sealed class AnimatedList : UIListAnimationCommon<UIStacker.DefaultParam>
    {
        public IDispatcher List => m_ListDispatcher;
    }

    public sealed class AnimatedRow : UIListAnimationItemCommon<AnimatedRow.Param>
    {
        public sealed class Param : BaseParam;

        public int Updates;

        public override bool UpdateData(Param param)
        {
            Updates++;
            return base.UpdateData(param);
        }
    }

    /// <summary>
    /// Keeps three events in one list so that their order shows: a row number for an opened row, -1
    /// for close, 100 for open all.
    /// </summary>
    sealed class Heard
    {
        public readonly List<int> Opened = [];

        [EventHandler(UIListAnimation.Event.OpenItem)]
        public void Open(int row) => Opened.Add(row);

        [EventHandler(UIListAnimation.Event.CloseItem)]
        public void Close() => Opened.Add(-1);

        [EventHandler(UIListAnimation.Event.OpenAllItem)]
        public void OpenAll() => Opened.Add(100);
    }

    sealed class Paging(ScrollArea area) : IScrollPaging
    {
        public readonly List<Future> Loads = [];
        public int CurrentPage { get; set; } = 1;
        public int LastPage => 3;
        public ScrollArea ScrollRect => area;

        /// <summary>
        /// Leaves the load pending until the test fails or completes it, so the number of futures
        /// is the number of requests.
        /// </summary>
        public IFuture OnScrollTerminal()
        {
            Loads.Add(new Future());
            return Loads[^1];
        }
    }

    readonly BareEngine engine = new();
    readonly SceneObject canvas;

    public ListTests()
    {
        canvas = new SceneObject("canvas", withBox: true);
        canvas.Add<Canvas>();
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Rows_follow_the_motion_of_their_screen()
    {
        // Stays inactive until the private receiver field is set, so the screen doesn't wake
        // without it.
        var root = new SceneObject("screen", canvas) { ActiveSelf = false };
        var receiver = root.Add<AnimEventReceiver>();
        var screen = root.Add<AnimatedList>();
        typeof(UIListAnimationCommon<UIStacker.DefaultParam>)
            .GetField(
                "m_AnimationReceiver",
                System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic
            )!
            .SetValue(screen, receiver);
        root.ActiveSelf = true;
        var heard = new Heard();
        screen.List.Bind(heard);
        var row = new SceneObject("row", canvas).Add<AnimatedRow>();
        row.UpdateData(new AnimatedRow.Param { ListDispatcher = screen.List, Index = 2 });
        IStackableUI shown = screen;
        Run(shown.OnOpen(new UIStacker.DefaultParam()));

        // Names that aren't of the form Item_ and a number open nothing, and Item_3 isn't heard
        // once Opend has come. The single update is the direct UpdateData call above; the first
        // UpdateItem adds none.
        foreach (var name in new[] { "UpdateItem", "Item_0", "Item_2", "Item", "Other_1", "Item-1", "Opend", "Item_3" })
            receiver.Trigger(name);
        Assert.Equal([0, 2], heard.Opened);
        Assert.Equal(1, row.Updates);
        // After Opend the same name does reach the row.
        receiver.Trigger("UpdateItem");
        Assert.Equal(2, row.Updates);

        Run(shown.OnHide());
        Run(shown.OnShow());
        // A second show adds no further 100, and Close followed by OnHide adds one -1, not two.
        Run(shown.OnShow());
        screen.Close();
        Run(shown.OnHide());
        Assert.Equal([0, 2, -1, 100, -1], heard.Opened);

        void Run(IEnumerator routine)
        {
            screen.Run(routine);
            engine.Step(2);
        }
    }

    [Fact]
    public void The_end_of_a_list_asks_for_one_part_at_a_time()
    {
        var area = new SceneObject("list", canvas) { ActiveSelf = false };
        ((Box)area.Transform).Size = new Vector2(100, 100);
        var content = (Box)new SceneObject("content", area).Transform;
        content.Size = new Vector2(100, 1000);
        var scroll = area.Add<ScrollArea>();
        scroll.Content = content;
        area.ActiveSelf = true;
        var paging = new Paging(scroll);
        _ = new ScrollPagingHelper(paging);
        ScrollTo(1);
        Assert.Empty(paging.Loads);
        // Place 1 is the top and 0 the end. Coming back to the end while the first load is pending
        // asks for nothing.
        ScrollTo(0);
        ScrollTo(0.5f);
        ScrollTo(0);
        Assert.Single(paging.Loads);
        // A failed load clears the way for another request at the same end.
        paging.Loads[0].Fail(new IOException());
        ScrollTo(0.5f);
        ScrollTo(0);
        Assert.Equal(2, paging.Loads.Count);
        paging.Loads[1].Success();
        // With CurrentPage equal to LastPage, 3, the end asks for nothing more.
        paging.CurrentPage = 3;
        ScrollTo(0.5f);
        ScrollTo(0);
        Assert.Equal(2, paging.Loads.Count);

        void ScrollTo(float place)
        {
            scroll.Place = new Vector2(0, place);
            engine.Step();
        }
    }
}
