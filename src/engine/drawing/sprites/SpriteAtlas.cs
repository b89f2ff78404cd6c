/*
 * Hands out sprites by tag and name, even before the atlas of that tag is loaded. `SpriteOf` gives
 * the atlas's own sprite if it is known, else an empty one from `Awaited`, and raises `Wanted`
 * once for a tag until its atlas comes. The handler passes the atlas to `Arrived`, which fills the
 * empty sprites in place, so whoever holds one need not ask again.
 */
using System.Text.Json;

namespace Engine;

/// <summary>
/// Sprites on one texture. Templates name sprites before their atlas is there: `Wanted` asks the game for it by tag.
/// Its file is JSON: the tag, and the sprites' names with the paths of their pictures.
/// </summary>
public sealed class SpriteAtlas : Asset
{
    static readonly Dictionary<(string Tag, string Name), Sprite> Awaited = [];
    static readonly HashSet<string> Asked = [];
    static readonly Dictionary<string, SpriteAtlas> Known = [];

    readonly Dictionary<string, Sprite> sprites;

    internal SpriteAtlas(string tag, Dictionary<string, Sprite> sprites)
    {
        Tag = tag;
        this.sprites = sprites;
    }

    public string Tag { get; }

    public Sprite? Find(string name) => sprites.GetValueOrDefault(name);

    public static event Action<string, Action<SpriteAtlas>>? Wanted;

    /// <summary>The same sprite for all who ask; it shows nothing until the atlas is there.</summary>
    internal static Sprite SpriteOf(string tag, string name)
    {
        if (Known.TryGetValue(tag, out var atlas) && !atlas.IsDestroyed && atlas.Find(name) is { } found)
            return found;
        if (!Awaited.TryGetValue((tag, name), out var sprite))
            Awaited.Add((tag, name), sprite = Sprite.Awaited(name));
        // The sprite has to be in `Awaited` by now: a handler may call `Arrived` at once, and then
        // it is already filled when it is returned.
        if (Asked.Add(tag))
            Wanted?.Invoke(tag, Arrived);
        return sprite;
    }

    static void Arrived(SpriteAtlas atlas)
    {
        Known[atlas.Tag] = atlas;
        foreach (var (key, sprite) in Awaited.Where(pair => pair.Key.Tag == atlas.Tag).ToList())
        {
            Awaited.Remove(key);
            if (atlas.Find(key.Name) is { } found)
                sprite.Show(found);
            else
                EngineLog.Write(LogKind.Error, $"the atlas {atlas.Tag} has no sprite {key.Name}");
        }
        // From here on the tag can be asked for again, for instance when the atlas was destroyed
        // or lacks a name.
        Asked.Remove(atlas.Tag);
        Running<Graphic>.Walk(static graphic => graphic.Redraw());
    }

    internal static SpriteAtlas Read(string path, ReadOnlyMemory<byte> bytes)
    {
        using var file = JsonDocument.Parse(
            bytes,
            new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip }
        );
        var sprites = new Dictionary<string, Sprite>();
        // A name that occurs twice keeps its last picture; one missing picture fails the whole
        // atlas.
        foreach (var sprite in file.RootElement.GetProperty("Sprites").EnumerateObject())
            sprites[sprite.Name] = (Sprite?)BuiltIn.Load(sprite.Value.GetString()!, typeof(Sprite))
                ?? throw new InvalidDataException(
                    $"{path}.atlas: there is no picture {sprite.Value} for {sprite.Name}"
                );
        return new SpriteAtlas(file.RootElement.GetProperty("Tag").GetString()!, sprites);
    }

    /// <summary>
    /// The array is built before any waiting, so all drawings are rasterised in advance by this
    /// call itself; only the waiting for their textures is spread over the steps.
    /// </summary>
    internal override IEnumerator<Asset?> GetReady() =>
        GetReady([.. sprites.Values.Distinct().Select(sprite => sprite.GetReady())]);

    IEnumerator<Asset?> GetReady(IEnumerator<Asset?>[] all)
    {
        foreach (var sprite in all)
            while (sprite.MoveNext() && sprite.Current is null)
                yield return null;
        yield return this;
    }

    internal static void ForgetAll()
    {
        Awaited.Clear();
        Asked.Clear();
        Known.Clear();
        Wanted = null;
    }
}
