/*
 * Draws the boxes with Raylib in the engine scene's sizes and colours, so that the two can be
 * compared. The constructor opens the window and loads everything; each Draw then fills the shadow
 * map, draws the lit boxes into a texture and puts that in the window through the edge shader.
 * DrawBoxes serves both box passes with the same shader and mesh, and only the matrices and the
 * shadow texture differ. Dispose closes the window, so no Draw may follow it.
 */
using System.Numerics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Benchmarks;

/// <summary>The same boxes as Raylib draws them: instanced, with the same light worked out the same way.</summary>
sealed unsafe class RaylibBoxes : IDisposable
{
    /// <summary>
    /// The point looked up in the shadow map is moved 0.012 along the normal, which keeps a face
    /// from shadowing itself. Then -1 to 1 becomes 0 to 1.
    /// </summary>
    const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec3 vertexNormal; in mat4 instanceTransform;
        uniform mat4 mvp; uniform mat4 light;
        out vec3 normal; out vec3 shade; out vec3 world;
        void main() {
            world = (instanceTransform * vec4(vertexPosition, 1.0)).xyz;
            normal = mat3(instanceTransform) * vertexNormal;
            shade = (light * vec4(world + normal * 0.012, 1.0)).xyz * 0.5 + 0.5;
            gl_Position = mvp * vec4(world, 1.0);
        }
        """;
    /// <summary>
    /// Two shadow samples count half each, so open is 0, 0.5 or 1. Light reaches slightly past the
    /// edge: facing is 0.15 where dot is 0, and 0 from -0.18 down. Brightness above 0.8 is
    /// squeezed, so 1.0 becomes 0.9, and the last curve brightens the middle tones but leaves 0 and
    /// 1 in place.
    /// </summary>
    const string Pixels = """
        #version 330
        in vec3 normal; in vec3 shade; in vec3 world; out vec4 result;
        uniform sampler2D texture1; uniform vec3 sun; uniform vec4 colDiffuse;
        void main() {
            vec3 n = normalize(normal);
            float open = 0.5 * (step(shade.z - 0.002, texture(texture1, shade.xy + vec2(-0.0006, 0.0003)).r) + step(shade.z - 0.002, texture(texture1, shade.xy + vec2(0.0006, -0.0003)).r));
            float facing = clamp((dot(n, sun) + 0.18) / 1.18, 0.0, 1.0);
            vec3 c = colDiffuse.rgb * (mix(vec3(0.60, 0.56, 0.56), vec3(0.62, 0.64, 0.70), n.y * 0.5 + 0.5) + 0.66 * facing * open);
            vec3 over = max(c - 0.8, 0.0);
            c = min(c, 0.8) + over / (1.0 + over * 5.0);
            vec3 root = sqrt(c);
            result = vec4(1.3 * root - 0.0715 * sqrt(root) - 0.2285 * c, 1.0);
        }
        """;
    const string Edges = """
        #version 330
        in vec2 fragTexCoord; out vec4 result; uniform sampler2D texture0;
        void main() { vec2 off = fragTexCoord - 0.5; result = texture(texture0, fragTexCoord) * (1.0 - dot(off, off) * 0.4); }
        """;

    readonly Matrix4x4[] places = new Matrix4x4[Boxes.Columns * Boxes.Rows];
    readonly Mesh box;
    readonly Shader lit,
        edges;
    readonly RenderTexture2D picture;
    readonly uint shadowBuffer,
        shadowMap;
    readonly int lightPlace;
    readonly Material material;
    float time;

    public RaylibBoxes()
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        // Opens the graphics context that each load below needs.
        InitWindow(Boxes.Width, Boxes.Height, "boxes");
        box = GenMeshCube(.8f, .8f, .8f);
        lit = LoadShaderFromMemory(Vertex, Pixels);
        // Without a vertex shader Raylib takes its default one, which supplies fragTexCoord.
        edges = LoadShaderFromMemory(null!, Edges);
        lit.Locs[(int)ShaderLocationIndex.MatrixModel] = GetShaderLocationAttrib(lit, "instanceTransform");
        lightPlace = GetShaderLocation(lit, "light");
        // SunWay is the way the light travels; the shader wants the way to the sun.
        SetShaderValue(lit, GetShaderLocation(lit, "sun"), -Boxes.SunWay, ShaderUniformDataType.Vec3);
        picture = LoadRenderTexture(Boxes.Width, Boxes.Height);
        shadowBuffer = Rlgl.LoadFramebuffer();
        shadowMap = Rlgl.LoadTextureDepth(Boxes.ShadowSize, Boxes.ShadowSize, false);
        Rlgl.FramebufferAttach(
            shadowBuffer,
            shadowMap,
            FramebufferAttachType.Depth,
            FramebufferAttachTextureType.Texture2D,
            0
        );
        material = LoadMaterialDefault();
        material.Shader = lit;
        // The engine scene's colour (.94, .32, .25) in linear light, since the shader applies its
        // curve at the end: .94 becomes about .87, which is 222 of 255.
        material.Maps[(int)MaterialMapIndex.Albedo].Color = new Color(222, 21, 13, 255);
        for (var i = 0; i < places.Length; i++)
            places[i] = Matrix4x4.Transpose(Matrix4x4.CreateTranslation(Boxes.PlaceOf(i, 0)));
    }

    public void Draw()
    {
        // A fixed step, so the camera's path depends on the number of frames and not on their
        // speed.
        time += 1 / 60f;
        // The sun's view is 66 units wide and high, enough for the 40 by 50 grid, whose diagonal
        // is about 64.
        var light =
            Matrix4x4.CreateLookAt(-Boxes.SunWay * 60, default, Vector3.UnitY)
            * Matrix4x4.CreateOrthographic(66, 66, 1, 120);
        // The shadow map is taken off the material while it is drawn into, as a texture mustn't be
        // read and written in one pass.
        material.Maps[(int)MaterialMapIndex.Specular].Texture = default;
        Rlgl.EnableFramebuffer(shadowBuffer);
        Rlgl.Viewport(0, 0, Boxes.ShadowSize, Boxes.ShadowSize);
        Rlgl.ClearScreenBuffers();
        // The light matrix already holds view and projection, so the view stays the identity.
        DrawBoxes(Matrix4x4.Identity, light, light);
        Rlgl.DisableFramebuffer();

        BeginTextureMode(picture);
        ClearBackground(new Color(204, 230, 255, 255));
        // Raylib binds the specular map to the sampler texture1, which is where the shader reads
        // the shadows.
        material.Maps[(int)MaterialMapIndex.Specular].Texture = new Texture2D
        {
            Id = shadowMap,
            Width = Boxes.ShadowSize,
            Height = Boxes.ShadowSize,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR32,
        };
        var view = Matrix4x4.CreateLookAt(Boxes.Eye(time), default, Vector3.UnitY);
        DrawBoxes(
            view,
            Matrix4x4.CreatePerspectiveFieldOfView(
                MathF.PI / 3,
                Boxes.Width / (float)Boxes.Height,
                Boxes.Near,
                Boxes.Far
            ),
            light
        );
        EndTextureMode();

        BeginDrawing();
        BeginShaderMode(edges);
        // The negative height turns the picture upright, as a render texture starts with its
        // bottom row.
        DrawTextureRec(picture.Texture, new Rectangle(0, 0, Boxes.Width, -Boxes.Height), default, Color.White);
        EndShaderMode();
        EndDrawing();
    }

    void DrawBoxes(Matrix4x4 view, Matrix4x4 projection, Matrix4x4 light)
    {
        // Draws what is still waiting in Raylib's batch before the matrices change under it.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.SetMatrixModelView(Matrix4x4.Transpose(view));
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(projection));
        SetShaderValueMatrix(lit, lightPlace, Matrix4x4.Transpose(light));
        DrawMeshInstanced(box, material, places, places.Length);
        // Off again, so that the full-screen picture isn't tested against depth.
        Rlgl.DisableDepthTest();
    }

    public void Dispose() => CloseWindow();
}
