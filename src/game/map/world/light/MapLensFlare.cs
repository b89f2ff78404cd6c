/*
 * Each late frame it finds where its own position, the sun, falls in the picture of `Camera`,
 * fades the brightness by whether the sun is in the picture and unhidden, and draws one quad per
 * flare through `DrawCamera`. OnEnabled must have made the material and the mesh, and both cameras
 * must be set from outside, else nothing is drawn. `currentBrightness` and `currentVelocity` carry
 * the fade from one frame to the next.
 */
namespace Brevant;

/// <summary>The sun in the lens: bright spots on the line from the sun through the middle of the picture. They fade when the sun is hidden.</summary>
public class MapLensFlare : Component
{
    const float FastestFade = 2;
    const int Cells = 4;

    public Flare[] flares = [];
    public float brightness = 1;
    public Color color = Color.White;

    /// <summary>Seconds.</summary>
    public float fadeSpeed = 0.01f;
    public Texture? texture;

    /// <summary>The layers of things that can hide the sun.</summary>
    public int layerMask;

    [NonSerialized]
    Material? material;

    [NonSerialized]
    Mesh? mesh;
    float currentBrightness;
    float currentVelocity;
    Vector4[] uvAndSizes = [];
    Vector4[] colors = [];
    Matrix4x4[] matrices = [];
    readonly ShaderValues propertyBlock = new();

    /// <summary>The camera that decides whether the sun can be seen.</summary>
    public Camera? Camera { get; set; }
    public Camera? DrawCamera { get; set; }

    [Serializable]
    public class Flare
    {
        /// <summary>The quarter of the texture that shows this spot.</summary>
        public int index;
        public float size = 0.5f;

        /// <summary>0 on the sun, 1 in the middle of the picture.</summary>
        public float distance = 0.5f;
        public Color color = Color.White;
    }

    protected override void OnEnabled()
    {
        if (Shader.Find("LensFlare") is not { } shader)
            return;
        material ??= new Material(shader) { Texture = texture };
        mesh ??= BuiltIn.Load<Mesh>("Prefabs/Quad");
    }

    protected override void OnLateFrame()
    {
        if (Camera is null || DrawCamera is null || mesh is null || material is null || flares.Length == 0)
            return;
        if (matrices.Length != flares.Length)
        {
            uvAndSizes = new Vector4[flares.Length];
            colors = new Vector4[flares.Length];
            matrices = new Matrix4x4[flares.Length];
        }
        var seen = Camera.WorldToViewport(Transform.Position);
        Fade(IsVisible(seen));
        // The fade runs before this test, so a flare that has gone dark can light up again.
        if (currentBrightness <= 0)
            return;
        // Keeps the spots within the far plane: a sun 5000 away with a Far of 1000 is drawn at
        // 500.
        var depth = Math.Min(seen.Z, DrawCamera.Far / 2);
        for (var i = 0; i < flares.Length; i++)
        {
            var cell = Math.Clamp(flares[i].index, 0, Cells - 1);
            // Cell 0 gives the offset (0, 0.5), cell 3 gives (0.5, 0).
            uvAndSizes[i] = new(cell % 2 * 0.5f, (1 - cell / 2) * 0.5f, flares[i].size, 0);
            var tint = flares[i].color * color;
            colors[i] = new(tint.R, tint.G, tint.B, tint.A);
            // A sun at (0.9, 0.7) and a distance of 0.5 give (0.7, 0.6).
            var place = Vector2.Lerp(new(seen.X, seen.Y), new(0.5f), flares[i].distance);
            matrices[i] = Matrix4x4.CreateTranslation(DrawCamera.ViewportToWorld(new(place, depth)));
        }
        material.Values.Set("_Brightness", currentBrightness);
        propertyBlock.SetArray("_UVAndSize", uvAndSizes);
        propertyBlock.SetArray("_Color", colors);
        Drawing.DrawMany(mesh, matrices, material, Object.Layer, propertyBlock, DrawCamera);
    }

    bool IsVisible(Vector3 seen)
    {
        if (seen.X is < 0 or > 1 || seen.Y is < 0 or > 1 || seen.Z < 0)
            return false;
        var from = Camera!.Transform.Position;
        var way = Transform.Position - from;
        // A mask of 0 or less skips the ray. The ray ends at the sun, so things behind it don't
        // count.
        return layerMask <= 0 || !Physics.Ray(from, way, out _, way.Length(), layerMask);
    }

    /// <summary>Brings the brightness to its goal like a spring that never overshoots.</summary>
    void Fade(bool isVisible)
    {
        // Drops the speed left over from the other direction, so that the fade turns at once.
        currentVelocity = isVisible ? Math.Max(currentVelocity, 0) : Math.Min(currentVelocity, 0);
        // With a fadeSpeed of 0.01 and a Delta of 0.02, going from rest at 0 to 1: step is 4,
        // decay about 0.036, away is cut from -1 to -0.02 and pull is -0.08. The brightness
        // becomes 0.02 - 0.1 * 0.036, about 0.016.
        float wanted = isVisible ? brightness : 0,
            speed = 2 / Math.Max(fadeSpeed, 0.0001f),
            step = speed * Clock.Delta,
            decay = 1 / (1 + step + 0.48f * step * step + 0.235f * step * step * step),
            most = FastestFade * fadeSpeed,
            away = Math.Clamp(currentBrightness - wanted, -most, most),
            pull = (currentVelocity + speed * away) * Clock.Delta;
        wanted = currentBrightness - away;
        currentVelocity = (currentVelocity - speed * pull) * decay;
        currentBrightness = Math.Max(wanted + (away + pull) * decay, 0);
    }

    public void Destroy() => material?.Free();

    protected override void OnDestroyed() => Destroy();
}
