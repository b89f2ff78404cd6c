namespace Engine;

// A camera's frame: BeforeCulling, culling, the scene with the moments up to BeforeEffects, the `ICameraEffect`s, AfterEffects,
// AfterDrawing with the finished picture in the target, AfterAll.
public sealed partial class Camera
{
    readonly List<(CameraMoment Moment, DrawCommands Commands)> commands = [];
    readonly List<ICameraEffect> effects = [];

    /// <summary>Comes before any camera culls; what moves here is seen in that picture.</summary>
    public static event Action<Camera>? AnyBeforeCulling;

    /// <summary>Comes before this camera culls: what moves here is seen in its picture.</summary>
    public event Action<Camera>? BeforeCulling;
    public event Action<Camera>? AfterDrawing;

    /// <summary>Runs the commands at this moment of each of the camera's frames, until they are removed.</summary>
    public void Add(CameraMoment moment, DrawCommands commands) => this.commands.Add((moment, commands));

    public void Remove(CameraMoment moment, DrawCommands commands) => this.commands.Remove((moment, commands));

    /// <summary>Draws now, enabled or not. Once its `Target` was freed there is nothing to draw into.</summary>
    public void Draw()
    {
        if (Target is { IsDestroyed: true })
            return;
        AnyBeforeCulling?.Invoke(this);
        BeforeCulling?.Invoke(this);
        var things = DrawList.Borrow(Transform.Position, Transform.Forward, Orthographic);
        try
        {
            JointRows.Restart();
            Culling.Gather(this, things);
            if (Card.IsThere)
                DrawPicture(things);
            AfterDrawing?.Invoke(this);
            if (Card.IsThere)
                Run(CameraMoment.AfterAll, FinalTarget);
        }
        finally
        {
            things.Release();
        }
    }

    RenderTexture FinalTarget => Target ?? Screen.Picture;

    void DrawPicture(DrawList things)
    {
        var target = FinalTarget;
        Object.GetAll(effects);
        effects.RemoveAll(static effect => effect is Component { Active: false });
        var samples = Multisampling && DepthTarget is null && target.Samples == 1 ? Drawing.Samples : 1;
        var isApart =
            effects.Count > 0
            || samples > 1
            || Hdr && target.Format != TextureFormat.Rgba16F
            || !target.HasDepth && DepthTarget is null;
        if (!isApart)
        {
            DrawScene(things, target, Viewport);
            Run(CameraMoment.BeforeEffects, target);
            Run(CameraMoment.AfterEffects, target);
            return;
        }
        int width = Math.Max((int)(target.Width * Viewport.Width + .5f), 1),
            height = Math.Max((int)(target.Height * Viewport.Height + .5f), 1);
        var format = Hdr ? TextureFormat.Rgba16F : target.Format;
        var picture = RenderTexturePool.Borrow(width, height, format, depth: true, samples);
        if (Clears is ClearKind.Depth or ClearKind.Nothing)
            Blit.Copy(target, Viewport, picture, new Rect(0, 0, 1, 1));
        DrawScene(things, picture, new Rect(0, 0, 1, 1));
        Run(CameraMoment.BeforeEffects, picture);
        picture = ApplyEffects(picture, format, Viewport == new Rect(0, 0, 1, 1) ? target : null);
        Run(CameraMoment.AfterEffects, picture);
        if (picture == target)
            return;
        Blit.Copy(picture, new Rect(0, 0, 1, 1), target, Viewport);
        RenderTexturePool.Return(picture);
    }

    /// <summary>The last effect draws into `final`, if there is one.</summary>
    RenderTexture ApplyEffects(RenderTexture picture, TextureFormat format, RenderTexture? final)
    {
        for (var i = 0; i < effects.Count; i++)
        {
            var next =
                i == effects.Count - 1 && final is not null
                    ? final
                    : RenderTexturePool.Borrow(picture.Width, picture.Height, format, depth: true, 1);
            var writes = next.Writes;
            effects[i].Draw(picture, next);
            var left = next.Writes != writes ? picture : next;
            picture = left == picture ? next : picture;
            if (left != final)
                RenderTexturePool.Return(left);
        }
        return picture;
    }

    void DrawScene(DrawList things, RenderTexture target, Rect viewport)
    {
        Sunshine.DrawShadow(this, things);
        things.Prepare(ShaderForAll);
        JointRows.Send();
        UseTarget(target, viewport);
        Clear(viewport);
        Lighting.Send(this, target);
        Run(CameraMoment.BeforeSolid, target);
        things.DrawSolids(this, ShaderForAll);
        Run(CameraMoment.AfterSolid, target);
        Run(CameraMoment.BeforeSky, target);
        if (Clears == ClearKind.Sky)
            Sky.Draw(this);
        things.DrawFaded(this, ShaderForAll);
        Run(CameraMoment.AfterSky, target);
        Run(CameraMoment.BeforeTransparent, target);
        things.DrawOthers(this, ShaderForAll);
        Run(CameraMoment.AfterTransparent, target);
    }

    void UseTarget(RenderTexture target, Rect viewport)
    {
        Targets.Use(target, DepthTarget);
        Targets.Limit(viewport);
    }

    void Clear(Rect viewport)
    {
        if (Clears == ClearKind.Nothing)
            return;
        var colorToo = Clears == ClearKind.Color || Clears == ClearKind.Sky && !Drawing.Sky.Exists();
        Targets.Clear(Background, colorToo, depthToo: true, part: viewport);
    }

    void Run(CameraMoment moment, RenderTexture picture)
    {
        var ran = false;
        for (var i = 0; i < commands.Count; i++)
            if (commands[i].Moment == moment)
            {
                commands[i].Commands.Run(picture);
                ran = true;
            }
        if (!ran)
            return;
        UseTarget(picture, picture == FinalTarget ? Viewport : new Rect(0, 0, 1, 1));
        Eye.UseView(View * Projection);
    }
}

public enum CameraMoment
{
    BeforeSolid,
    AfterSolid,
    BeforeSky,
    AfterSky,
    BeforeTransparent,
    AfterTransparent,
    BeforeEffects,
    AfterEffects,
    AfterAll,
}

/// <summary>Implemented by components beside a camera: the finished picture passes through them in their order. Whoever writes nothing leaves the picture as it was.</summary>
public interface ICameraEffect
{
    void Draw(RenderTexture from, RenderTexture to);
}
