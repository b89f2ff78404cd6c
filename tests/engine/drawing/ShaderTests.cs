/*
 * Checks shaders, light, fading, camera commands and filling by what they leave in a picture.
 * Tests that need a special shader write it into the Shaders folder of the Studio before
 * Shader.Find asks for it. The expected colours are worked out from the rule under test, so that a
 * wrong rule gives a clearly different colour.
 */
namespace Tests.Engine.Drawing;

[Collection("engine")]
public class ShaderTests
{
    [Theory]
    [InlineData("texture _MainTex = white\n---\nvec4 paint() {\n    return texture(_MainTex, wrong);\n}", "line 4")]
    [InlineData("texture _MainTex = purple\n---\nvec4 paint() { return vec4(1.0); }", "line 1")]
    public void A_fault_names_file_and_line(string text, string line)
    {
        using var studio = new Studio();
        File.WriteAllText(
            Path.Combine(Directory.CreateDirectory(Path.Combine(studio.Folder, "Shaders")).FullName, "Faulty.glsl"),
            text
        );
        // Gathers what is logged and what is thrown, since a fault may be told in either way.
        var log = "";
        void Hear(LogKind kind, string what, string more) => log += what;
        EngineLog.Written += Hear;
        try
        {
            studio.AddSheet(new Material(Shader.Find("Faulty")));
            studio.Step();
        }
        catch (InvalidDataException error)
        {
            log += error.Message;
        }
        finally
        {
            // The event is static, so a listener left on it would hear the tests that follow.
            EngineLog.Written -= Hear;
        }
        Assert.Contains("Shaders/Faulty.glsl, " + line, log);
    }

    /// <summary>A quarter of the light is more than half of the sRGB number on the screen.</summary>
    [Fact]
    public void Light_adds_up_in_linear_numbers()
    {
        using var studio = new Studio();
        // Without global:: the name would mean this namespace, Tests.Engine.Drawing. The
        // surrounding light is black so that only the sun counts.
        global::Engine.Drawing.AmbientSky =
            global::Engine.Drawing.AmbientHorizon =
            global::Engine.Drawing.AmbientGround =
                Color.Black;
        global::Engine.Drawing.Sunlight = Color.White;
        var sun = new SceneObject("sun").Add<Light>();
        sun.Intensity = .25f;
        studio.AddSheet(new Material(Shader.Find("Plain")));
        // Linear .25 becomes 1.055 * .25^(1/2.4) - .055 = .537 in sRGB.
        Studio.AssertNear(new Color(.537f, .537f, .537f), studio.ColorAt(), 3f / 255);
    }

    /// <summary>Of two faded sheets the nearer one is seen, and through it what is solid behind both.</summary>
    [Fact]
    public void One_sees_through_faded_things_once()
    {
        using var studio = new Studio();
        File.WriteAllText(
            Path.Combine(Directory.CreateDirectory(Path.Combine(studio.Folder, "Shaders")).FullName, "Veil.glsl"),
            "color _Color = #FFFFFF\nfades THIN 0.5\n---\nvec4 paint() { return vec4(_Color.rgb, 1.0); }"
        );
        studio.AddSheet(new Material(Shader.Find("Unlit")) { Color = new Color(0, 1, 0) }, 1);
        foreach (var (color, z) in new[] { (new Color(1, 0, 0), -1f), (new Color(0, 0, 1), 0f) })
        {
            var veil = new Material(Shader.Find("Veil")) { Color = color };
            // The shader's head ties fading by 0.5 to this keyword; its paint returns full alpha.
            veil.SetKeyword("THIN", true);
            studio.AddSheet(veil, z);
        }
        // Half red over half green, without blue. Had both sheets been blended in turn, it would
        // be (.5, .25, .25).
        Studio.AssertNear(new Color(.5f, .5f, 0), studio.ColorAt());
    }

    /// <summary>A copy made after the solid things lacks what is drawn later, and the camera's own picture goes on as if nothing had happened.</summary>
    [Fact]
    public void Commands_run_at_their_moment()
    {
        using var studio = new Studio();
        var red = new Color(1, 0, 0);
        studio.AddSheet(new Material(Shader.Find("Unlit")) { Color = red });
        studio.AddSheet(new Material(Shader.Find("Unlit")) { Color = new Color(0, 0, 1), Queue = 3000 }, -1);
        var commands = new DrawCommands("copy");
        var copy = commands.Temporary("_Solids", 64, 64);
        var kept = new RenderTexture(64, 64);
        // These calls only record. The copying happens in the frame that ColorAt draws, so kept
        // can be read only after it.
        commands.Copy(DrawCommands.CameraPicture, copy);
        commands.Copy(copy, kept);
        studio.Camera.Add(CameraMoment.AfterSolid, commands);
        // The blue sheet is nearer and drawn later, so the screen shows blue while the copy still
        // has red.
        Studio.AssertNear(new Color(0, 0, 1), studio.ColorAt());
        Studio.AssertNear(red, kept.Read().PixelAt(.5f, .5f));
        kept.Free();
    }

    /// <summary>A high target shows the middle of a wide picture, without squeezing it.</summary>
    [Fact]
    public void What_fills_another_shape_is_not_squeezed()
    {
        using var studio = new Studio();
        var wide = Texture.Create(16, 9);
        wide.Smooth = false;
        // Columns 6 to 9 of the 16 become white and the others black; each fourth byte is alpha
        // and always full.
        wide.WritePixels([
            .. Enumerable
                .Range(0, 16 * 9 * 4)
                .Select(i => (byte)(i % 4 == 3 || i / 4 % 16 is > 5 and < 10 ? byte.MaxValue : 0)),
        ]);
        var high = new RenderTexture(90, 160);
        global::Engine.Drawing.Fill(wide, high);
        var seen = high.Read();
        // Filling the height shows about 5 of the 16 columns, from 5.5 to 10.5. So .3 falls at
        // 7.0, just inside white column 6, and .02 in black column 5. A squeezed picture would
        // have column 4, which is black, at .3.
        Studio.AssertNear(Color.White, seen.PixelAt(.3f, .5f));
        Studio.AssertNear(Color.Black, seen.PixelAt(.02f, .5f));
        wide.Free();
        high.Free();
    }
}
