/*
 * Draws the boxes with Raylib in three passes: depth as seen from the sun, the lit picture in a
 * texture, then that texture in the window. The matrix read during the sun's pass is handed to the
 * shader for the lit one, so the passes can't change places. The window has to be open before
 * shaders, meshes or textures are loaded, as they live in its graphics context.
 */
using System.Numerics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Benchmarks;

/// The rival of `Boxes`. It needs a display: without one, `xvfb-run` in front of the command gives it one.
static unsafe class BoxesInRaylib
{
    /// <summary>
    /// The slot is both the texture unit that the shadow map is bound to and the number that the
    /// sampler is given.
    /// </summary>
    const int ShadowSize = 1024, ShadowSlot = 10;

    const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec3 vertexNormal; in mat4 instanceTransform;
        uniform mat4 mvp; uniform mat4 sunView;
        out vec3 normal; out vec4 inSun;
        void main() {
            vec4 place = instanceTransform * vec4(vertexPosition, 1.0);
            normal = mat3(instanceTransform) * vertexNormal;
            inSun = sunView * place;
            gl_Position = mvp * place;
        }
        """;

    /// <summary>
    /// Places from -1 to 1 become 0 to 1 to read the shadow map, and the 0.002 keeps a face from
    /// shadowing itself. A pixel in shadow gets 0.5; a lit one that faces the sun gets 1.
    /// </summary>
    const string Fragment = """
        #version 330
        in vec3 normal; in vec4 inSun;
        uniform sampler2D shadows; uniform vec3 sun;
        out vec4 color;
        void main() {
            vec3 place = inSun.xyz / inSun.w * 0.5 + 0.5;
            float lit = place.z - 0.002 > texture(shadows, place.xy).r ? 0.0 : 1.0;
            color = vec4(vec3(0.5 + 0.5 * lit * max(dot(normalize(normal), sun), 0.0)), 1.0);
        }
        """;

    public static void Run()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null)
        {
            Console.WriteLine("Raylib needs a display: xvfb-run dotnet run -c Release --project benchmarks -- boxes");
            return;
        }
        SetTraceLogLevel(TraceLogLevel.Error);
        InitWindow(540, 960, "boxes");
        Shader shader = LoadShaderFromMemory(Vertex, Fragment);
        shader.Locs[(int)ShaderLocationIndex.MatrixMvp] = GetShaderLocation(shader, "mvp");
        // DrawMeshInstanced feeds one matrix per box to the location kept under MatrixModel, so
        // the attribute is entered there.
        shader.Locs[(int)ShaderLocationIndex.MatrixModel] = GetShaderLocationAttrib(shader, "instanceTransform");
        Material material = LoadMaterialDefault();
        material.Shader = shader;
        Mesh box = GenMeshCube(.7f, .7f, .7f);
        Matrix4x4[] places = [.. Enumerable.Range(0, Boxes.Columns * Boxes.Rows).Select(i => Matrix4x4.Transpose(Matrix4x4.CreateTranslation(Boxes.PlaceOf(i))))];
        RenderTexture2D picture = LoadRenderTexture(540, 960), shadows = ShadowMap();
        // The direction is normalised first, so the sun stands 50 units from the middle.
        Vector3 sunAt = Vector3.Normalize(new Vector3(1, 2, 1)) * 50;
        SetShaderValue(shader, GetShaderLocation(shader, "sun"), Vector3.Normalize(sunAt), ShaderUniformDataType.Vec3);
        float time = 0;

        Stage.Measure("2,000 boxes that stand still, in Raylib", () =>
        {
            // A local copy, because SetUniform wants an address and a constant has none.
            int slot = ShadowSlot;
            time += 1 / 60f;
            BeginTextureMode(shadows);
            ClearBackground(Color.White);
            BeginMode3D(new Camera3D(sunAt, Vector3.Zero, Vector3.UnitY, 60, CameraProjection.Orthographic));
            // Read between BeginMode3D and EndMode3D, since the latter puts other matrices back.
            Matrix4x4 sunView = Raymath.MatrixMultiply(Rlgl.GetMatrixModelview(), Rlgl.GetMatrixProjection());
            DrawMeshInstanced(box, material, places, places.Length);
            EndMode3D();
            EndTextureMode();

            // The sun's pass doesn't need this value: its positions come from mvp, and its target
            // keeps depth alone.
            SetShaderValueMatrix(shader, GetShaderLocation(shader, "sunView"), sunView);
            BeginTextureMode(picture);
            ClearBackground(Color.Black);
            BeginMode3D(new Camera3D(Boxes.CameraAt(time), Vector3.Zero, Vector3.UnitY, 60, CameraProjection.Perspective));
            // SetUniform writes to the shader that is enabled at that moment, so this comes first.
            Rlgl.EnableShader(shader.Id);
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.EnableTexture(shadows.Depth.Id);
            Rlgl.SetUniform(GetShaderLocation(shader, "shadows"), &slot, (int)ShaderUniformDataType.Int, 1);
            DrawMeshInstanced(box, material, places, places.Length);
            EndMode3D();
            EndTextureMode();

            BeginDrawing();
            // The height is negative because a render texture holds its bottom row first; without
            // it the picture would be upside down.
            DrawTextureRec(picture.Texture, new Rectangle(0, 0, 540, -960), Vector2.Zero, Color.White);
            EndDrawing();
        }, 150);
        CloseWindow();
    }

    /// <summary>
    /// Built by hand so that depth is a texture that the shader can read, not a render buffer.
    /// There is no colour attachment.
    /// </summary>
    static RenderTexture2D ShadowMap()
    {
        uint target = Rlgl.LoadFramebuffer();
        uint depth = Rlgl.LoadTextureDepth(ShadowSize, ShadowSize, false);
        Rlgl.FramebufferAttach(target, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        // Texture has a size but no picture: BeginTextureMode takes the viewport from it.
        return new RenderTexture2D
        {
            Id = target,
            Texture = new Texture2D { Width = ShadowSize, Height = ShadowSize },
            Depth = new Texture2D { Id = depth, Width = ShadowSize, Height = ShadowSize, Format = PixelFormat.UncompressedGrayscale },
        };
    }
}
