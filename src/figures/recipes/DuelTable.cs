/*
 * Builds the post with its top, the lever and the button as three separate models, each shaped
 * around its own origin on a fresh Toy by the callback that Files hands to Thing.
 */
namespace Figures;

/// <summary>The table at which performers play their duels, with its lever and its button. Built in units of 5 cm.</summary>
static class DuelTable
{
    /// <summary>
    /// Metres to a unit: the post ends at 11, which is 55 cm up.
    /// </summary>
    const float Size = .05f;

    static readonly Paint White = new(Palette.White, .3f),
        Red = new(Palette.Red, .4f),
        Blue = new(Palette.Blue, .3f),
        Yellow = new(Palette.Yellow, .4f),
        Ink = new(Palette.Ink, .3f);

    public static IEnumerable<Model> Files()
    {
        yield return Thing("controller", toy =>
            toy.Turned(16, Blue, (3, 0), (2.8f, .5f), (.8f, 1), (.8f, 11)).Box(4.4f, 2.6f, 11, 12.4f, White, .4f)
        );
        yield return Thing("controller_lever", toy =>
            toy.Turned(12, Ink, (1, 0), (.9f, .3f), (.28f, .5f), (.28f, 2.8f))
                .Puff(9, Red, (.3f, 2.5f), (.9f, 2.9f), (.9f, 3.6f), (0, 4.2f))
        );
        yield return Thing("controller_button", toy => toy.Turned(16, Yellow, (1.3f, 0), (1.3f, .6f), (1.1f, .8f)));
    }

    static Model Thing(string name, Action<Toy> build)
    {
        var toy = new Toy(trifle: 0, size: Size);
        build(toy);
        // The one name serves for the path of the model and for the mesh inside it.
        return new Model($"Things/{name}", new()).With(name, toy.Plain());
    }
}
