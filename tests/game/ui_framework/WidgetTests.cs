/*
 * Checks single widgets of the game: radio buttons, a switch, user icons, number sprites, the gold
 * counter, download progress and a cut gauge. Some are copied from the built-in pieces with Copy,
 * others are put together on bare objects. Where a widget expects private fields that are filled
 * elsewhere, Field sets or reads them by reflection. The engine is stepped only where a widget
 * needs frames to go on.
 */
using Brevant;
using Brevant.Net;
using Brevant.Share;
using Brevant.UI;
using Quorix;
using Quorix.UGUIExtension;
using Tests.Engine;
using Tests.Game.Net;

namespace Tests.Game.UiFramework;

[Collection("engine")]
public sealed class WidgetTests : IDisposable
{
    readonly BareEngine engine = new(BareEngine.BuiltIn);
    readonly SceneObject canvas;

    public WidgetTests()
    {
        canvas = new SceneObject("canvas", withBox: true);
        canvas.Add<Canvas>();
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void One_choice_of_several()
    {
        var choices = Copy("Widgets/Choices");
        var row = choices.Find("Content")!;
        var radio = choices.Get<RadioButton>()!;
        // The list is private and the buttons are added by hand, so this must be done before
        // Setup, which works on the list.
        var buttons = (List<Button>)Field(radio, "m_Buttons").GetValue(radio)!;
        for (var i = 0; i < 3; i++)
            buttons.Add(BuiltIn.Load<Button>("Widgets/Choice")!.Copy(row));
        var heard = new List<int>();
        radio.Setup(heard.Add, 2, 1);
        // Set up a second time on purpose: if the click handlers piled up, one tap would be heard
        // twice.
        radio.Setup(heard.Add, 2, 1);
        engine.Step();
        // Choices count from 1, so choice 2 is the button at index 1; it can't be pressed because
        // it is already chosen.
        Assert.Equal([true, false, true], buttons.Select(button => button.Interactable));
        engine.Tap(buttons[2]);
        // The first tap has made this button the chosen one, so the second is not heard.
        engine.Tap(buttons[2]);
        Assert.Equal([3], heard);
        Assert.Equal([true, true, false], buttons.Select(button => button.Interactable));
    }

    [Fact]
    public void A_switch_changes_when_its_question_is_answered()
    {
        var widget = Copy("Widgets/Switch");
        var toggle = widget.Get<SwitchButton>()!;
        Future<bool> answer = null!;
        // The switch asks this function at a tap and waits for the future it returns; the test
        // keeps that future to answer later.
        toggle.Setup(_ => answer = new Future<bool>(), false);
        engine.Step();
        engine.Tap(widget.GetInChildren<Button>()!);
        Assert.False(IsOn());
        answer.Success(true);
        Assert.True(IsOn());
        engine.Tap(widget.GetInChildren<Button>()!);
        // A question that fails counts as no answer, so the switch keeps its state.
        answer.Fail(new TimeoutException());
        Assert.True(IsOn());

        bool IsOn() => widget.GetInChildren<Button>()!.Object.Find("On")!.Active;
    }

    [Fact]
    public void There_is_always_an_icon()
    {
        var picture = File.ReadAllBytes(Path.Combine(BareEngine.BuiltIn, "Portraits", "robot.png"));
        // The server knows only the picture of user 7 and answers 404 for others, so user 8 gets
        // the default icon.
        using var server = new TestServer
        {
            Answers = asked => asked.Address == "/user-profiles/7.png" ? new(200, picture) : new(404, []),
        };
        // Must be set before the first Load, which builds the address from it: "vq:7.png" becomes
        // a request for /user-profiles/7.png.
        ServerSetting.ImageBaseUrl = server.Address.AbsoluteUri;
        var host = canvas.Add<Image>();

        IconLoader.Data own = Load("vq:7.png"),
            missing = Load("vq:8.png");
        // Disposing destroys a sprite that was loaded for this icon, but the default one is shared
        // and has to survive.
        own.Dispose();
        missing.Dispose();

        Assert.Equal((true, false), (own.Sprite.IsDestroyed, missing.Sprite.IsDestroyed));
        Assert.Equal(IconLoader.DefaultIcon, missing.Sprite);

        IconLoader.Data Load(string path)
        {
            var load = IconLoader.LoadUserIcon(host, path, new Vector2(32));
            engine.StepUntil(() => load.Completed);
            return load.Value;
        }
    }

    /// <summary>
    /// There are three places, so 1234 loses its thousands and shows 234. Zeros in front are
    /// switched off, but the one inside 105 stays.
    /// </summary>
    [Theory]
    [InlineData(5, "5")]
    [InlineData(70, "70")]
    [InlineData(105, "105")]
    [InlineData(1234, "234")]
    public void Numbers_hide_zeros_in_front(int number, string shown)
    {
        // Ten separate sprites, so that the index of a shown sprite is the digit it stands for.
        var digits = Enumerable
            .Range(0, 10)
            .Select(_ => Sprite.Create(Texture.Create(1, 1), new Rect(0, 0, 1, 1), default))
            .ToArray();
        var widget = new SceneObject("number", canvas).Add<UISpriteNumber>();
        var places = new[] { "m_HundredPlaceCount", "m_TenPlaceCount", "m_OnePlaceCount" }
            .Select(place =>
            {
                var image = new SceneObject(place, widget.Object).Add<Image>();
                Field(widget, place).SetValue(widget, image);
                return image;
            })
            .ToArray();
        Field(widget, "m_NumberSprite").SetValue(widget, digits);
        widget.Set(number);
        Assert.Equal(
            shown,
            string.Concat(
                places.Where(place => place.Object.Active).Select(place => Array.IndexOf(digits, place.Sprite))
            )
        );
    }

    [Fact]
    public void Gold_counts_to_its_new_amount()
    {
        // The user must exist with its gold before UIUserGold is added, as the widget shows the
        // 100 at once.
        var user = new SceneObject("user").Add<UserManager>();
        user.UserDataSet = new UserDataSet { CurrentGold = new UserCurrentGold { Gold = 100 } };
        var text = new SceneObject("gold", canvas).Add<Text>();
        var gold = text.Object.Add<UIUserGold>();
        gold.SetEnablePlaySE(false);
        Assert.Equal("100", text.Value);
        gold.SetUserAmount(new UserDataSet { CurrentGold = new UserCurrentGold { Gold = 400 } });
        engine.Step(9);
        // Nine frames into the count from 100 to 400 the text must be on the way, neither at the
        // old nor at the new amount.
        Assert.InRange(int.Parse(text.Value), 200, 300);
        engine.Step(20);
        Assert.Equal("400", text.Value);
    }

    [Fact]
    public void A_download_tells_how_far_it_is()
    {
        var progress = Copy("UI/UIProgressIndicator").GetAllInChildren<UIProgressAssetLoading>(inactiveToo: true)[0];
        progress.Progress(1536 * 1024, 4 * 1024 * 1024);
        // 1.5 of 4 MB is 37.5 percent; the digit after the point is set in smaller type.
        Assert.Equal("37.<size=22>5%</size>", ((Text)Field(progress, "m_percentageText").GetValue(progress)!).Value);
        Assert.EndsWith(
            ">1.5 MB</color> / 4.0 MB",
            ((Text)Field(progress, "m_progressText").GetValue(progress)!).Value
        );
        Assert.Equal(.375f, ((Image)Field(progress, "m_progressBar").GetValue(progress)!).FillAmount);
    }

    [Fact]
    public void A_gauge_is_cut_where_its_amount_ends()
    {
        var gauge = new SceneObject("gauge", withBox: true);
        ((Box)gauge.Transform).Size = new Vector2(400, 40);
        gauge.Add<Image>().Sprite = BuiltIn.Load<Sprite>("Pieces/gauge-sun");
        var fill = gauge.Add<SlicedImageFillHorizon>();
        fill.FillAmount = 0.25f;
        var drawn = new VertexList();
        // Two quads side by side cover the gauge from -200 to 200. A quarter of 400 ends at -100,
        // so the left quad is shortened to there and the right one shrinks to no width at 0.
        drawn.AddQuad(At(-200, -20), At(-200, 20), At(0, 20), At(0, -20));
        drawn.AddQuad(At(0, -20), At(0, 20), At(200, 20), At(200, -20));
        fill.Rewrite(drawn);
        Assert.Equal([-200, -200, -100, -100, 0, 0, 0, 0], Enumerable.Range(0, 8).Select(i => drawn[i].Position.X));
        // The texture is cut with the shape and not squeezed: at -100 the coordinate is 100/400.
        Assert.Equal(0.25f, drawn[2].Uv.X);

        static UiVertex At(float x, float y) =>
            new() { Position = new Vector3(x, y, 0), Uv = new Vector2((x + 200) / 400, 0) };
    }

    SceneObject Copy(string path) => BuiltIn.Load<SceneObject>(path)!.Copy(canvas);

    /// <summary>
    /// Looks at the concrete class of the owner; private fields of a base class are not found this
    /// way, and a wrong name gives null and fails at the first use.
    /// </summary>
    static System.Reflection.FieldInfo Field(object owner, string name) =>
        owner
            .GetType()
            .GetField(name, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!;
}
