/*
 * Checks which objects hear of a finger, in what order, and when they stop hearing. Ear and
 * Dragged write the calls they receive into the shared list heard, which the tests compare as a
 * whole, so order and surplus calls count too. AddEar makes the targets, images of 100 by 100 at
 * the top of the screen, and a Stage plays the touches. A frame is stepped after building or
 * changing the scene, before the next touch.
 */
namespace Tests.Engine.Ui;

[Collection("engine")]
public sealed class PointerTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    /// <summary>Tells what reaches it.</summary>
    sealed class Ear : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerLeave
    {
        /// <summary>
        /// Has to be set before the first touch, as the handlers add to it unchecked; AddEar does
        /// so.
        /// </summary>
        public List<string> Heard = null!;
        public string Name = "";

        public void OnPointerDown(Pointer pointer) => Heard.Add($"{Name} down {pointer.Id}");

        public void OnPointerUp(Pointer pointer) => Heard.Add($"{Name} up {pointer.Id}");

        public void OnPointerClick(Pointer pointer) => Heard.Add($"{Name} click {pointer.Id}");

        public void OnPointerEnter(Pointer pointer) => Heard.Add($"{Name} enter {pointer.Id}");

        public void OnPointerLeave(Pointer pointer) => Heard.Add($"{Name} leave {pointer.Id}");
    }

    sealed class Dragged : Component, IDragStart, IDrag, IDragEnd
    {
        public List<string> Heard = null!;

        public void OnDragStart(Pointer pointer) =>
            Heard.Add($"start {pointer.PressPosition.X - pointer.Position.X:0}");

        public void OnDrag(Pointer pointer) => Heard.Add($"drag {pointer.Delta.X:0}");

        public void OnDragEnd(Pointer pointer) => Heard.Add($"end {pointer.Delta.X:0}");
    }

    Ear AddEar(string name, float left)
    {
        var image = stage.Add<Image>(left, 0, 100, 100);
        // Images let pointers through by themselves, so without this the ear would hear nothing.
        image.TakesPointers = true;
        var ear = image.Object.Add<Ear>();
        ear.Name = name;
        ear.Heard = heard;
        return ear;
    }

    [Fact]
    public void Two_fingers_are_told_apart_and_up_goes_where_down_went()
    {
        AddEar("a", 0);
        AddEar("b", 200);
        stage.Step();

        stage.Touch(TouchPhase.Began, 50, 50, 0);
        stage.Touch(TouchPhase.Began, 250, 50, 1);
        Assert.True(Pointer.IsOverUi() && Pointer.IsOverUi(1) && !Pointer.IsOverUi(2));
        // Finger 0 slides from a to b: b hears it enter, but the up still goes to a, where the
        // press began, and no click follows. Finger 1 goes down and up on b and clicks.
        stage.Touch(TouchPhase.Moved, 250, 50, 0);
        stage.Touch(TouchPhase.Ended, 250, 50, 0);
        stage.Touch(TouchPhase.Ended, 250, 50, 1);

        Assert.Equal(
            [
                "a enter 0",
                "a down 0",
                "b enter 1",
                "b down 1",
                "a leave 0",
                "b enter 0",
                "a up 0",
                "b leave 0",
                "b up 1",
                "b click 1",
                "b leave 1",
            ],
            heard
        );
        Assert.False(Pointer.IsOverUi());
    }

    [Fact]
    public void A_press_becomes_a_drag_once_it_has_moved_far_enough()
    {
        var inner = AddEar("a", 0);
        var outer = stage.Add<Box>(0, 0, 100, 100);
        // The drag handlers sit on the parent while the finger lands on the child, so the drag has
        // to find its way up.
        outer.Object.Add<Dragged>().Heard = heard;
        inner.Object.SetParent(outer.Object, keepWorldPlace: true);
        stage.Step();

        stage.Touch(TouchPhase.Began, 90, 50);
        stage.Touch(TouchPhase.Moved, 85, 50);
        // Drops the enter and down of the press. A drag that had begun at 85 would be dropped too,
        // and the expected start would be missing.
        heard.Clear();
        stage.Touch(TouchPhase.Moved, 75, 50);
        stage.Touch(TouchPhase.Ended, 75, 50);

        // Five units are too few, so the drag starts at 75: 90 - 75 = 15 from the press, moved by
        // 75 - 85 = -10. The child hears its up before the drag starts and gets no click.
        Assert.Equal(["a up 0", "start 15", "drag -10", "end -10", "a leave 0"], heard);
    }

    [Fact]
    public void Events_can_be_switched_off()
    {
        AddEar("a", 0);
        stage.Step();

        stage.Touch(TouchPhase.Began, 50, 50);
        // The press under way is closed with an up and a leave but no click, and the tap
        // afterwards adds nothing.
        Pointer.Enabled = false;
        stage.Step();
        stage.Touch(TouchPhase.Ended, 50, 50);
        stage.Tap(50, 50);
        Assert.Equal(["a enter 0", "a down 0", "a up 0", "a leave 0"], heard);
    }

    [Fact]
    public void What_lies_under_a_point_is_told_from_front_to_back()
    {
        SceneObject back = AddEar("back", 0).Object,
            front = AddEar("front", 0).Object;
        var list = stage.Add<ScrollArea>(0, 0, 100, 100);
        list.Content = stage.Add<Box>(0, 0, 100, 300, list.Object);
        // Moves the scroll area behind both ears although it was added last.
        list.Object.Order = 0;
        List<SceneObject> found = [];
        stage.Step();

        // Screen points count from the bottom, so this is 50 below the top. The list is filled
        // anew: the second call needs no clearing.
        Pointer.Find(new(50, Screen.Height - 50), found);
        // The area itself is found, but its content, a bare box, is not.
        Assert.Equal([front, back, list.Object], found);
        front.Add<CanvasGroup>().BlocksPointers = false;
        Pointer.Find(new(50, Screen.Height - 50), found);
        Assert.Equal([back, list.Object], found);
    }

    [Fact]
    public void What_is_no_longer_shown_lets_a_finger_through()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        stage.Canvas.Kind = CanvasKind.Camera;
        stage.Canvas.Camera = camera;
        AddEar("a", 0);
        // A canvas inside another has no camera of its own.
        AddEar("b", 200).Object.Add<Canvas>().SortsByItself = true;
        stage.Step();

        stage.Tap(50, 50);
        stage.Tap(250, 50);
        // Only clicks are compared here, as the taps also bring enter, down, up and leave.
        Assert.Equal(["a click 0", "b click 0"], heard.Where(one => one.Contains("click")));

        // Without its camera the canvas isn't shown, and the nested canvas, which depends on the
        // same camera, must fall silent with it.
        camera.Enabled = false;
        stage.Step();
        heard.Clear();
        stage.Tap(50, 50);
        stage.Tap(250, 50);
        Assert.Empty(heard);
    }
}
