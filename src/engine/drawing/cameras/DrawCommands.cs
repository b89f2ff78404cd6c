namespace Engine;

/// <summary>A list of drawing steps, filled once and run by cameras or at once. A null target means the screen.</summary>
public sealed class DrawCommands : IDisposable
{
    /// <summary>Stands for the picture of the camera that runs the list, as a source and as a target.</summary>
    public static readonly RenderTexture CameraPicture = new(1, 1, depth: false) { AssetName = "CameraPicture" };

    readonly List<Action<RunState>> steps = [];
    readonly RunState state = new();

    public DrawCommands(string name) => Name = name;

    internal string Name { get; }

    public void Copy(Texture from, RenderTexture? to, Material? material = null, int pass = 0) =>
        steps.Add(run =>
            Blit.Copy(run.Resolve(from), (RenderTexture)run.Resolve(to ?? Screen.Picture), material, pass)
        );

    /// <summary>Fills the target with the middle of the picture, cropped to the target's aspect ratio.</summary>
    public void Fill(Texture from, RenderTexture to) =>
        steps.Add(run => Blit.Fill(run.Resolve(from), (RenderTexture)run.Resolve(to)));

    /// <summary>Copies the depth of a target with several samples into a texture of the format `Depth`, where shaders can read it.</summary>
    public void CopyDepth(RenderTexture from, RenderTexture into) => steps.Add(_ => from.CopyDepth(into));

    /// <summary>A texture that lives while the list runs, each time anew, under a name for materials.</summary>
    public RenderTexture Temporary(
        string name,
        int width,
        int height,
        TextureFormat format = TextureFormat.Rgba8,
        bool depth = false
    )
    {
        var standIn = new RenderTexture(width, height, format, depth) { AssetName = name };
        steps.Add(run =>
        {
            var texture = RenderTexture.Borrow(width, height, format, depth);
            run.Borrowed.Add((standIn, texture));
            Drawing.Global.SetTexture(name, texture);
        });
        return standIn;
    }

    public void SetGlobal(string name, Texture texture) =>
        steps.Add(run => Drawing.Global.SetTexture(name, run.Resolve(texture)));

    public void Reset() => steps.Clear();

    public void Run() => Run(Screen.Picture);

    public void Dispose() => Reset();

    internal void Run(RenderTexture picture)
    {
        if (!Card.IsThere)
            return;
        state.Begin(picture);
        foreach (var step in steps)
            step(state);
        state.End();
    }

    /// <summary>The state of one run of the list.</summary>
    sealed class RunState
    {
        public readonly List<(RenderTexture StandIn, RenderTexture Texture)> Borrowed = [];
        RenderTexture picture = null!;

        public void Begin(RenderTexture cameraPicture) => picture = cameraPicture;

        public Texture Resolve(Texture texture)
        {
            if (texture == CameraPicture)
                return picture;
            foreach (var (standIn, borrowed) in Borrowed)
                if (standIn == texture)
                    return borrowed;
            return texture;
        }

        public void End()
        {
            foreach (var (_, texture) in Borrowed)
                texture.Release();
            Borrowed.Clear();
        }
    }
}
