/*
 * Checks controls that exist only while code calls for them in each frame. Tool asks for its
 * button and toggles in OnFrame, and the test touches the middle of the screen between frames and
 * reads the answers from Tool's fields. Once Tool is disabled the calls stop, and one frame later
 * the image found earlier must be inactive.
 */
namespace Tests.Engine.Ui;

[Collection("engine")]
public sealed class GuiTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Controls_of_tools_are_there_as_long_as_they_are_called_and_answer_a_finger()
    {
        var tool = new SceneObject("Tool").Add<Tool>();
        engine.Step();
        var shown = SceneObject.FindAny<Image>()!;
        Assert.True(shown.Object.Active);

        var middle = new System.Numerics.Vector2(.5f, .5f);
        engine.Host.Touch(0, TouchPhase.Began, middle);
        engine.Step();
        // A finger that is merely down answers nothing; the press counts once it has been lifted.
        Assert.Equal((0, false), (tool.Presses, tool.IsOn));
        engine.Host.Touch(0, TouchPhase.Ended, middle);
        engine.Step();
        engine.Step();
        Assert.Equal((1, true), (tool.Presses, tool.IsOn));

        tool.Enabled = false;
        engine.Step();
        Assert.False(shown.Object.Active);
    }

    sealed class Tool : Component
    {
        public int Presses;
        public bool IsOn;

        protected override void OnFrame()
        {
            // All three controls fill the screen, so one finger reaches both the button and the
            // toggle.
            var everywhere = new Rect(0, 0, Screen.Width, Screen.Height);
            if (Gui.Button(everywhere, "Press"))
                Presses++;
            IsOn = Gui.Toggle(everywhere, IsOn, "On");
            // Applies to the controls called after it in this frame. It must not last into the
            // next one, or the first button would stop answering.
            Gui.Enabled = false;
            if (Gui.Button(everywhere, "Disabled"))
                Presses += 100;
        }
    }
}
