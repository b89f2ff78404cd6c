/*
 * Forwards calls on a camera to two components on its object: `RenderingController` for resolution
 * and textures, `PostEffectController` for the profile. `ApplyPostEffect` and `SetResolition` add
 * the component if it is missing. The other methods work only with one that is there, so on a
 * camera without it the getters give null and the rest do nothing.
 */
using PostProcess;
using Rendering;

namespace Brevant;

/// <summary>The resolution and the effects of a camera. What they need is added beside it.</summary>
public static class CameraExtension
{
    public static Profile? ApplyPostEffect(
        this Camera camera,
        Profile profile,
        Resolution? resolution = null,
        bool canBlitBackBuffer = true
    )
    {
        // Without a resolution the present one stays, and `canBlitBackBuffer` has no effect.
        if (resolution is { } size)
            camera.SetResolition(size, canBlitBackBuffer);
        return camera.Object.GetOrAdd<PostEffectController>().SetProfile(profile, true);
    }

    public static void RemovePostEffect(this Camera camera)
    {
        if (camera.Object.TryGet<PostEffectController>(out var effects))
            effects.RemoveSelf();
    }

    public static void SetResolition(this Camera targetCamera, Resolution resolution, bool canBlitBackBuffer = true) =>
        targetCamera.Object.GetOrAdd<RenderingController>().SetResolution(resolution, canBlitBackBuffer);

    /// <summary>Cameras that draw over this one, into the same picture.</summary>
    public static void BindChild(this Camera camera, Camera[] childCameraList)
    {
        // The parent needs a resolution first, since the children copy it from its controller.
        if (!camera.Object.TryGet<RenderingController>(out var controller))
            return;
        foreach (var child in childCameraList)
            child.SetResolition(controller.Resolution);
    }

    public static void UnbindChild(this Camera camera, Camera[] childCameraList)
    {
        // Removes each child's controller, whether `BindChild` added it or it was there before;
        // the parent's own stays.
        foreach (var child in childCameraList)
            if (child.Object.TryGet<RenderingController>(out var controller))
                controller.RemoveSelf();
    }

    public static RenderTexture? GetRenderTarget(this Camera camera) =>
        camera.Object.Get<RenderingController>()?.RenderTarget;

    public static RenderTexture? GetImageEffectBuffer(this Camera camera) =>
        camera.Object.Get<RenderingController>()?.ImageEffectBuffer;

    public static void SetUpsamplingFilter(this Camera camera, bool isEnable) =>
        camera.Object.Get<RenderingController>()?.SetUpsamplingFilter(isEnable);
}
