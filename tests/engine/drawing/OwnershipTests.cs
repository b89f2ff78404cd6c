/*
 * Checks that things on the graphics card go away with what owns them, mostly by comparing
 * Card.ThingCount before and after. The counts mean something only once the engine has settled, so
 * each test draws at least a frame before it takes the first one. The last test also covers
 * borrowing and releasing render textures.
 */
namespace Tests.Engine.Drawing;

[Collection("engine")]
public class OwnershipTests
{
    /// <summary>Each thing on the card is deleted with its owner, and frames leave nothing behind.</summary>
    [Fact]
    public void Things_on_the_card_go_with_their_owners()
    {
        using var studio = new Studio();
        var material = new Material(Shader.Find("Ui"));
        // The first round may create what is then kept for good, so counting starts after it.
        Use(studio, material);
        var before = Card.ThingCount;
        for (var i = 0; i < 3; i++)
            Use(studio, material);
        Assert.Equal(before, Card.ThingCount);
    }

    static void Use(Studio studio, Material material)
    {
        var texture = Texture.Create(8, 8);
        var target = new RenderTexture(16, 16, samples: 4);
        target.Clear(Color.White);
        var sheet = studio.AddSheet(new Material(material) { Texture = texture });
        var sprite = new SceneObject("sprite").Add<SpriteRenderer>();
        sprite.Sprite = Sprite.Create(target, new Rect(0, 0, 16, 16), new(.5f));
        var particles = new SceneObject("particles").Add<Particles>();
        particles.Play();
        for (var i = 0; i < 10; i++)
            studio.Step();
        // Mesh and textures are freed while the components still refer to them; the objects go
        // after that.
        sheet.Mesh!.Free();
        texture.Free();
        target.Free();
        foreach (var thing in new Component[] { sheet, sprite, particles })
            thing.Object.Destroy();
        // Frames after the destruction let the engine clear up before the things are counted.
        studio.Step();
        studio.Step();
    }

    /// <summary>Drawings come and go with the screens that show them; the sheets on which they lay must not pile up.</summary>
    [Fact]
    public void Sheets_go_with_the_last_drawing_on_them()
    {
        using var studio = new Studio();
        studio.Step();
        var before = Card.ThingCount;
        // The sheets are held only inside Fill, so the collection after it can find them unused,
        // and their finalizers must have run before the count.
        Fill();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // One sheet more than before is allowed to remain.
        Assert.InRange(Card.ThingCount, before, before + 1);

        static void Fill()
        {
            using var picture = new SkiaSharp.SKBitmap(400, 400);
            // A hundred pictures of 400 by 400 don't fit on two sheets, so there is really
            // something to clear away.
            Texture[] sheets = [.. Enumerable.Range(0, 100).Select(_ => SpriteSheets.Add(picture).Sheet).Distinct()];
            Assert.True(sheets.Length > 2);
        }
    }

    /// <summary>A borrowed texture serves one borrower at a time, and a camera whose texture is gone draws nowhere.</summary>
    [Fact]
    public void Released_and_freed_textures_are_nobodys_any_more()
    {
        using var studio = new Studio();
        RenderTexture first = RenderTexture.Borrow(8, 0),
            second = RenderTexture.Borrow(8, 0);
        Assert.NotSame(first, second);
        // A height of 0 is raised to 1.
        Assert.Equal(1, first.Height);
        first.Release();
        // The second release must count for nothing. Were the texture put back twice, the next two
        // borrowers would get the same one.
        first.Release();
        RenderTexture again = RenderTexture.Borrow(8, 0),
            other = RenderTexture.Borrow(8, 0);
        Assert.Same(first, again);
        Assert.NotSame(again, other);

        var camera = new SceneObject("second").Add<Camera>();
        (camera.Target, camera.Clears, camera.Background) = (new RenderTexture(8, 8), ClearKind.Color, Color.White);
        studio.Step();
        camera.Target.Free();
        var before = Card.ThingCount;
        // The second camera would paint the screen white if it turned to it for want of a target.
        Studio.AssertNear(Color.Black, studio.ColorAt());
        Assert.True(Card.ThingCount <= before);
    }
}
