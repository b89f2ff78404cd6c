/*
 * Joins the parts of one sky: the parameter component holds the dome's renderer, the water light
 * and the flare's place in battle, and the dome drives them. Setup must run first, since until
 * then the parameters, the material and the flare are null and the other methods pass them over.
 * It hands the cameras on and notes the flare's resting place, to which OnShooting returns it.
 */
using System.Collections;

namespace Brevant;

/// <summary>What a sky consists of.</summary>
public class MapSkyDomeParam : Component
{
    SceneObject? m_EffectRoot;
    MeshRenderer m_DomeRenderer;
    MapWaterLight? m_WaterLight;
    Transform? m_ShootingLensFlareLocator;

    /// <summary>Where wind, clouds and birds are hung.</summary>
    public SceneObject? EffectRoot => m_EffectRoot;
    public MeshRenderer DomeRenderer => m_DomeRenderer;
    public MapWaterLight? WaterLight => m_WaterLight;
    public Transform? ShootingLensFlareLocator => m_ShootingLensFlareLocator;
}

/// <summary>The sky of one ground. It goes where the robot goes.</summary>
public class MapSkyDome : Component
{
    const string Picture = "_MainTex";

    MapSkyDomeParam? m_Param;
    Material? m_SkyDomeMaterial;
    MapLensFlare? m_LensFlare;
    Vector3 m_LensFlareInitLocalPosition;
    RunningTask? m_Slide;

    public SceneObject? EffectRoot => m_Param?.EffectRoot;
    public Material? SkyDomeMaterial => m_SkyDomeMaterial;

    public void Setup(Camera camera, Camera drawCamera)
    {
        m_Param = Object.Get<MapSkyDomeParam>();
        m_SkyDomeMaterial = m_Param?.DomeRenderer.Material;
        m_Param?.WaterLight?.Setup(camera);
        m_LensFlare = Object.GetInChildren<MapLensFlare>();
        if (m_LensFlare is null)
            return;
        m_LensFlare.Camera = camera;
        m_LensFlare.DrawCamera = drawCamera;
        m_LensFlareInitLocalPosition = m_LensFlare.Transform.LocalPosition;
    }

    /// <summary>In a battle the sun stands elsewhere.</summary>
    public void OnShooting(bool isShooting)
    {
        // The search includes inactive objects, since the end of a battle must find again what its
        // start switched off.
        if (Object.GetInChildren<MapStorySky>(inactiveToo: true) is { } story)
            story.Object.ActiveSelf = !isShooting;
        if (m_LensFlare is null || m_Param?.ShootingLensFlareLocator is not { } locator)
            return;
        // The way back uses the local position, since the sky may have moved during the battle.
        if (isShooting)
            m_LensFlare.Transform.Position = locator.Position;
        else
            m_LensFlare.Transform.LocalPosition = m_LensFlareInitLocalPosition;
    }

    /// <summary>
    /// MapLensFlare draws its spots on the layer of its own object, so this moves them too.
    /// </summary>
    public void SetFlareLayer(Layer layer)
    {
        m_LensFlare?.Object.Layer = (int)layer;
    }

    /// <summary>Moves the colours of the sky to another part of their picture.</summary>
    public void Slide(Vector2 offset, Vector2 tiling, float seconds)
    {
        m_Slide?.Stop();
        // Underground nobody sees the sky.
        if (m_SkyDomeMaterial is not null && Object.Active)
            m_Slide = Run(SlideSteps(m_SkyDomeMaterial, offset, tiling, seconds));
    }

    static IEnumerator SlideSteps(Material material, Vector2 offset, Vector2 tiling, float seconds)
    {
        // Starting from the present values lets a new slide take over from a stopped one without a
        // jump.
        var (startTiling, startOffset) = material.GetTiling(Picture);
        for (float time = 0; time <= seconds; time += Clock.Delta)
        {
            var share = time / seconds;
            material.SetTiling(
                Picture,
                Vector2.Lerp(startTiling, tiling, share),
                Vector2.Lerp(startOffset, offset, share)
            );
            yield return null;
        }
        // The loop can end short of the goal: with 1 second and frames of 0.3 its last share is
        // 0.9.
        material.SetTiling(Picture, tiling, offset);
    }
}
