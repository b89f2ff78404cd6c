namespace Tests.Engine.Assets;

[Collection("engine")]
public sealed class BuiltInTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    void Write(string file, string text)
    {
        string path = Path.Combine(engine.DataFolder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    [Fact]
    public void A_loaded_asset_is_shared_until_it_is_freed()
    {
        Write("Texts/first.txt", "いち");
        TextAsset first = BuiltIn.Load<TextAsset>("Texts/first")!;
        Assert.Equal(("いち", "first"), (first.Text, first.AssetName));
        Write("Texts/first.txt", "に");
        Assert.Same(first, BuiltIn.Load<TextAsset>("Texts/first"));
        first.Free();
        Assert.False(first.Exists());
        Assert.Equal("に", BuiltIn.Load<TextAsset>("Texts/first")!.Text);
        Assert.Null(BuiltIn.Load<TextAsset>("Texts/second"));
    }

    [Fact]
    public void A_folder_loads_in_order_with_the_folders_in_it()
    {
        Write("Texts/b.txt", "b");
        Write("Texts/a/c.csv", "c");
        Assert.Equal(["c", "b"], BuiltIn.LoadAll<TextAsset>("Texts").Select(text => text.Text));
        Assert.Empty(BuiltIn.LoadAll<TextAsset>("Nowhere"));
    }
}
