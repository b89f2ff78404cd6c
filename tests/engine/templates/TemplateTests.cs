/*
 * Writes small XML templates into a temporary folder, loads them through a real engine and checks
 * the objects, references and error messages that result. Load writes the files, starts the engine
 * on that folder if there is none yet, and asks for the template by its path. Board, Pin and Tab
 * are the targets that the XML fills through fields, properties, lists and an event. Messages of
 * the engine log are gathered in errors during the whole test.
 */
namespace Tests.Engine.Templates;

[Collection("engine")]
public sealed class TemplateTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("templates").FullName;
    readonly List<string> errors = [];
    /// <summary>
    /// Stays null until Load has written its files, so Dispose must cope with a test that never got
    /// that far.
    /// </summary>
    BareEngine? engine;

    /// <summary>
    /// The log event is static and outlives the test, so Dispose has to take the handler off again,
    /// or later messages would still reach this instance.
    /// </summary>
    public TemplateTests() => EngineLog.Written += Hear;

    public void Dispose()
    {
        EngineLog.Written -= Hear;
        engine?.Dispose();
        Directory.Delete(content, recursive: true);
    }

    /// <summary>
    /// Keeps the text of any message, whatever its kind, so an empty list means that the log stayed
    /// silent.
    /// </summary>
    void Hear(LogKind kind, string text, string details) => errors.Add(text);

    [Serializable]
    public class Tab
    {
        public string Title = "";
        public Transform? Place;
        public Vector2 Size;
    }

    public class Board : Component
    {
        /// <summary>
        /// Starts as null and must be filled by the template; A_missing_field_fails_the_loading
        /// relies on that being noticed.
        /// </summary>
        public Pin m_First = null!;
        public List<Tab> m_Tabs = [];
        public Transform[] m_Rows = [];
        public Pin m_Cell = null!;
        public Vector2 Size { get; set; }
        public readonly List<string> Heard = [];

        /// <summary>
        /// Called through the template's text "OnChoose(7)": the number comes from there, the word
        /// from the event and the part is the pin that raised it.
        /// </summary>
        void OnChoose(int number, string word, Pin part) => Heard.Add($"{number} {word} {part.Object.Name}");
    }

    public class Pin : Component
    {
        public string Value { get; set; } = "";
        public Pin? Other { get; set; }
        public event Action<string>? Changed;

        public void Change(string value) => Changed?.Invoke(value);
    }

    /// <summary>Written as files of the world, without boxes, so that only the reading itself is tried.</summary>
    SceneObject Load(string path, params (string Path, string Text)[] files)
    {
        foreach (var (file, text) in files)
        {
            // The path doubles as the file name: "Widgets/Row" becomes Widgets/Row.xml below the
            // temporary folder, and its directory has to exist before the writing.
            var at = Path.Combine(content, file + ".xml");
            Directory.CreateDirectory(Path.GetDirectoryName(at)!);
            File.WriteAllText(at, text);
        }
        engine ??= new BareEngine(content);
        return BuiltIn.Load<SceneObject>(path)!;
    }

    /// <summary>
    /// One template covers list entries by index, rows appended with "m_Rows[]", a widget with its
    /// content, a reference to a later object and a cell kept as a template.
    /// </summary>
    [Fact]
    public void A_screen_with_widgets_cells_records_and_calls()
    {
        var template = Load(
            "Things/Screen",
            (
                "Things/Screen",
                """
                <Board Size="3 4">
                  <m_Tabs Title="one" Size="5"/>
                  <Transform object="Tray">
                    <Row name="m_Rows[]" Label.Value="hello"/>
                    <Row name="m_Rows[]" Label.name="m_First" Label.changed="OnChoose(7)">
                      <Pin object="Inner" Other="#Last"/>
                    </Row>
                    <Transform name="m_Tabs[0].Place"/>
                  </Transform>
                  <Row template="m_Cell" with="Pin"/>
                  <Pin object="Last"/>
                </Board>
                """
            ),
            (
                "Widgets/Row",
                """
                <Transform>
                  <Transform active="false"><Pin object="Label" Value="empty" active="false"/></Transform>
                  <Transform object="Content"/>
                </Transform>
                """
            )
        );
        Assert.Empty(errors);
        Assert.True(template.IsTemplate);

        // What was loaded is itself a template, so the checks run on a copy, whose references must
        // point into the copy.
        var screen = template.Copy().Get<Board>()!;
        // Two numbers fill X and Y, while the single 5 of the tab's Size goes to both.
        Assert.Equal(new Vector2(3, 4), screen.Size);
        Assert.Equal(
            ("one", new Vector2(5), "Place"),
            (screen.m_Tabs[0].Title, screen.m_Tabs[0].Size, screen.m_Tabs[0].Place!.Object.Name)
        );
        Assert.Equal(["m_Rows", "m_Rows"], screen.m_Rows.Select(row => row.Object.Name));

        // Label and its parent are inactive in the widget. Giving Label a Value in the first row
        // switches both on, whereas the second row only names it and binds its event, so it stays
        // "empty" and inactive.
        var first = screen.m_Rows[0].Object.GetInChildren<Pin>()!;
        Assert.Equal(("Label", "hello", true), (first.Object.Name, first.Value, first.Active));
        Assert.Equal(
            ("Label", "empty", false),
            (screen.m_First.Object.Name, screen.m_First.Value, screen.m_First.Active)
        );
        // What is written inside a Row lands in the widget's Content. Its Other names an object
        // that comes later in the file, so references can't depend on the order of reading.
        var inner = screen.m_Rows[1].Object.Find("Content/Inner")!.Get<Pin>()!;
        Assert.Same(screen.Object.Find("Last")!.Get<Pin>(), inner.Other);

        // The cell is held by the field alone and isn't found below the screen; a copy of it
        // placed there is active.
        Assert.True(screen.m_Cell.Object.IsTemplate);
        Assert.Null(screen.Object.Find("m_Cell"));
        Assert.True(screen.m_Cell.Copy(screen.Transform).Active);

        // The assignments run from right to left, so the parent is switched on before the label.
        screen.m_First.Object.ActiveSelf = screen.m_First.Object.Parent!.ActiveSelf = true;
        screen.m_First.Change("word");
        Assert.Equal(["7 word Label"], screen.Heard);
    }

    [Theory]
    [InlineData(
        "<Pin>\n<Oops/></Pin>",
        "Things/Bad.xml, line 2, <Oops>: there is neither a class nor a widget called Oops"
    )]
    [InlineData("<Pin Colour=\"1\"/>", "Things/Bad.xml, line 1, <Pin>: Pin has no Colour")]
    [InlineData(
        "<Transform><Board object=\"S\" Size=\"wide\"/></Transform>",
        "Things/Bad.xml, line 1, <Board>: \"wide\" isn't a number"
    )]
    [InlineData("<Pin Other=\"#Nobody\"/>", "Things/Bad.xml, line 1, <Pin>: this template has no Pin #Nobody")]
    public void What_a_template_gets_wrong_is_named(string text, string error)
    {
        try
        {
            Load("Things/Bad", ("Things/Bad", text));
        }
        catch (InvalidDataException) { }
        Assert.Contains(error, errors);
    }

    [Fact]
    public void A_missing_field_fails_the_loading()
    {
        // Both faults have to appear in one message, the unfilled m_First and the name that fits
        // no field. m_Cell was filled by the first Pin and must not be mentioned.
        var error = Assert.Throws<InvalidDataException>(() =>
            Load("Things/Bad", ("Things/Bad", "<Board><Pin name=\"m_Cell\"/><Pin name=\"m_Nothing\"/></Board>"))
        );
        Assert.Contains("template Things/Bad: m_First of Board on Board is missing", error.Message);
        Assert.Contains("Things/Bad.xml, line 1, <Pin>: nothing at or above it has a fitting m_Nothing", error.Message);
        Assert.DoesNotContain("m_Cell", error.Message);
    }
}
