namespace Tests.Engine.Templates;

[Collection("engine")]
public sealed class TemplateTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("templates").FullName;
    readonly List<string> errors = [];
    BareEngine? engine;

    public TemplateTests() => EngineLog.Written += Hear;

    public void Dispose()
    {
        EngineLog.Written -= Hear;
        engine?.Dispose();
        Directory.Delete(content, recursive: true);
    }

    void Hear(LogKind kind, string text, string details) => errors.Add(text);

    [Serializable]
    public class Tab
    {
        public string Title = "";
        public Transform? Place;
        public Vector2 Size;
    }

    public class Screen : Component
    {
        public Part m_First = null!;
        public List<Tab> m_Tabs = [];
        public Transform[] m_Rows = [];
        public Part m_Cell = null!;
        public Vector2 Size { get; set; }
        public readonly List<string> Heard = [];
        void OnChoose(int number, string word, Part part) => Heard.Add($"{number} {word} {part.Object.Name}");
    }

    public class Part : Component
    {
        public string Value { get; set; } = "";
        public Part? Other { get; set; }
        public event Action<string>? Changed;
        public void Change(string value) => Changed?.Invoke(value);
    }

    /// Written as files of the world, without boxes, so that only the reading itself is tried.
    SceneObject Load(string path, params (string Path, string Text)[] files)
    {
        foreach ((string file, string text) in files)
        {
            string at = Path.Combine(content, file + ".xml");
            Directory.CreateDirectory(Path.GetDirectoryName(at)!);
            File.WriteAllText(at, text);
        }
        engine ??= new BareEngine(content);
        return BuiltIn.Load<SceneObject>(path)!;
    }

    [Fact]
    public void A_screen_with_widgets_cells_records_and_calls()
    {
        SceneObject template = Load("Things/Screen",
            ("Things/Screen", """
                <Screen Size="3 4">
                  <m_Tabs Title="one" Size="5"/>
                  <Transform object="Tray">
                    <Row name="m_Rows[]" Label.Value="hello"/>
                    <Row name="m_Rows[]" Label.name="m_First" Label.changed="OnChoose(7)">
                      <Part object="Inner" Other="#Last"/>
                    </Row>
                    <Transform name="m_Tabs[0].Place"/>
                  </Transform>
                  <Row template="m_Cell" with="Part"/>
                  <Part object="Last"/>
                </Screen>
                """),
            ("Widgets/Row", """
                <Transform>
                  <Transform active="false"><Part object="Label" Value="empty" active="false"/></Transform>
                  <Transform object="Content"/>
                </Transform>
                """));
        Assert.Empty(errors);
        Assert.True(template.IsTemplate);

        Screen screen = template.Copy().Get<Screen>()!;
        Assert.Equal(new Vector2(3, 4), screen.Size);
        Assert.Equal(("one", new Vector2(5), "Place"), (screen.m_Tabs[0].Title, screen.m_Tabs[0].Size, screen.m_Tabs[0].Place!.Object.Name));
        Assert.Equal(["m_Rows", "m_Rows"], screen.m_Rows.Select(row => row.Object.Name));

        Part first = screen.m_Rows[0].Object.GetInChildren<Part>()!;
        Assert.Equal(("Label", "hello", true), (first.Object.Name, first.Value, first.Active));
        Assert.Equal(("Label", "empty", false), (screen.m_First.Object.Name, screen.m_First.Value, screen.m_First.Active));
        Part inner = screen.m_Rows[1].Object.Find("Content/Inner")!.Get<Part>()!;
        Assert.Same(screen.Object.Find("Last")!.Get<Part>(), inner.Other);

        Assert.True(screen.m_Cell.Object.IsTemplate);
        Assert.Null(screen.Object.Find("m_Cell"));
        Assert.True(screen.m_Cell.Copy(screen.Transform).Active);

        screen.m_First.Object.ActiveSelf = screen.m_First.Object.Parent!.ActiveSelf = true;
        screen.m_First.Change("word");
        Assert.Equal(["7 word Label"], screen.Heard);
    }

    [Theory]
    [InlineData("<Part>\n<Oops/></Part>", "Things/Bad.xml, line 2, <Oops>: there is neither a class nor a widget called Oops")]
    [InlineData("<Part Colour=\"1\"/>", "Things/Bad.xml, line 1, <Part>: Part has no Colour")]
    [InlineData("<Transform><Screen object=\"S\" Size=\"wide\"/></Transform>", "Things/Bad.xml, line 1, <Screen>: \"wide\" isn't a number")]
    [InlineData("<Part Other=\"#Nobody\"/>", "Things/Bad.xml, line 1, <Part>: this template has no Part #Nobody")]
    public void What_a_template_gets_wrong_is_named(string text, string error)
    {
        try
        {
            Load("Things/Bad", ("Things/Bad", text));
        }
        catch (InvalidDataException)
        {
        }
        Assert.Contains(error, errors);
    }

    [Fact]
    public void A_missing_field_fails_the_loading()
    {
        var error = Assert.Throws<InvalidDataException>(() => Load("Things/Bad", ("Things/Bad", "<Screen><Part name=\"m_Cell\"/><Part name=\"m_Nothing\"/></Screen>")));
        Assert.Contains("template Things/Bad: m_First of Screen on Screen is missing", error.Message);
        Assert.Contains("Things/Bad.xml, line 1, <Part>: nothing at or above it has a fitting m_Nothing", error.Message);
        Assert.DoesNotContain("m_Cell", error.Message);
    }
}
