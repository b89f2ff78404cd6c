/*
 * Shows the user's robot through a camera of its own that draws into a texture, and cuts an icon
 * out of that texture. `Setup` is a coroutine that must run first: it takes over the global fog
 * and touch settings, starts building the robot, connects the finger gestures and loads the
 * effect. Gestures turn and scale the camera's pivot and shift its root, within fixed limits.
 * `OnDestroyed` gives the global settings back.
 */
using System.Collections;
using Quorix.FutureEx;
using Rendering;

namespace Brevant;

/// <summary>The user's robot before a plain ground. Fingers turn, scale and shift the view.</summary>
public class CustomView : Component
{
    const float AngleMin = -80,
        AngleMax = 80;
    const float ScaleMin = 0.45f,
        ScaleMax = 1.5f;
    const float RotateCoeff = 0.16f;
    const float TranslateMin = -1.5f,
        TranslateMax = 1.5f;
    const float TranslateCoeff = 0.005f;
    const float ColorSeconds = 0.2f;

    /// <summary>Colour and alpha of the effect, compared with the ground.</summary>
    const float EffectShade = 0.75f,
        EffectAlpha = 0.4f;
    const string EffectPath = "Profile/Effect/Profile_BG";

    readonly OwnSettings m_Settings = new("Settings/ProfileOverride");
    readonly InputHandler m_InputHandler = new(ignoreUITouch: false);
    Camera m_MainCamera;
    Transform m_CameraRoot;
    Transform m_CameraPivot;
    SceneObject m_CharacterRoot;

    [NonSerialized]
    RenderTexture m_Target;
    Transform m_CanvasRoot;

    [NonSerialized]
    SceneObject? m_Effect;
    bool m_HadFog,
        m_AllowedManyTouches,
        m_IsSetUp;

    public IEnumerator Setup(RenderTexture target)
    {
        // The old values must be read before the lines below overwrite them, since `OnDestroyed`
        // restores them.
        m_HadFog = Drawing.Fog;
        m_AllowedManyTouches = Input.AllowsManyTouches;
        m_IsSetUp = true;
        Drawing.Fog = false;
        Input.AllowsManyTouches = true;
        m_Target = m_MainCamera.Target = target;
        // The robot arrives later through the callback, and the coroutine doesn't wait for it.
        RoboBuilder
            .Create(UserManager.I.GetUserRoboParam(), m_CharacterRoot.Transform, false)
            .ObserveSuccess(robot => OnCreateCharacter(robot.PartsInfos[0].PartsModel!));
        m_InputHandler.Regist(ChangeRotate, ChangeScale, ChangeTranslate);

        var effect = ResourceManager.I.Load<SceneObject>(EffectPath).AddOwner(this);
        // Until the load is done `m_Effect` is null, so the methods that colour it have to allow
        // for that.
        yield return effect;
        m_Effect = effect.Value.Copy(m_CanvasRoot);
        m_Effect.SetLayer((int)Layer.Sequence, true);
    }

    public void PushRenderingSettings() => m_Settings.Apply();

    /// <summary>Restores the rendering settings. Only the first call counts, since both hiding the screen and destroying the view call it.</summary>
    public void PopRenderingSettings() => m_Settings.TakeBack();

    /// <summary>Lets the robot fade away when the camera comes too close to it.</summary>
    static void OnCreateCharacter(SceneObject model)
    {
        // The ball reaches from the model's origin up to 1.6 above it.
        var ball = model.Add<SphereCollider>();
        ball.Center = new Vector3(0, 0.8f, 0);
        ball.Radius = 0.8f;
        model.SetLayer((int)Layer.Sequence, true);
        CameraHitTransparent.Attach(model);
    }

    protected override void OnDestroyed()
    {
        PopRenderingSettings();
        m_InputHandler.Dispose();
        // Without `Setup` the saved values are still false, and restoring them would switch off
        // the fog and many touches for the rest of the game.
        if (m_IsSetUp)
        {
            Drawing.Fog = m_HadFog;
            Input.AllowsManyTouches = m_AllowedManyTouches;
        }
    }

    public void SetColor(Color color)
    {
        // The effect is hidden while the ground changes and comes back in its new colour from
        // `ColorEffect` when the tween ends.
        m_Effect?.ActiveSelf = false;
        Tween
            .Value(m_MainCamera.Background, color, ColorSeconds, value => m_MainCamera.Background = value, this)
            .Ease(Easing.Linear)
            .OnComplete(() => ColorEffect(color));
    }

    /// <summary>Captures the square in the middle of the view, scaled down.</summary>
    public Texture CaptureIcon(int iconSize, int trimSize)
    {
        // With a target of 1000 by 800 and a `trimSize` of 400, the square starts at 300, 200.
        var square = m_Target.Read(
            new Rect(m_Target.Width / 2 - trimSize / 2, m_Target.Height / 2 - trimSize / 2, trimSize, trimSize)
        );
        // Four bytes a pixel, row after row, with the alpha always full.
        var pixels = new byte[iconSize * iconSize * 4];
        for (var row = 0; row < iconSize; row++)
        for (var column = 0; column < iconSize; column++)
        {
            // Positions are shares of the square, from 0 to just below 1: an icon of 4 pixels
            // samples at 0, 0.25, 0.5 and 0.75. One sample is taken for each pixel.
            var color = square.PixelAt(column / (float)iconSize, row / (float)iconSize);
            var place = (row * iconSize + column) * 4;
            (pixels[place], pixels[place + 1], pixels[place + 2], pixels[place + 3]) = (
                ToByte(color.R),
                ToByte(color.G),
                ToByte(color.B),
                byte.MaxValue
            );
        }
        // The square was only needed for sampling. The icon is not freed here, so that is left to
        // the caller.
        square.Free();
        var icon = Texture.Create(iconSize, iconSize);
        icon.WritePixels(pixels);
        return icon;
    }

    /// <summary>
    /// Adding 0.5 rounds to the nearest number, as the cast cuts off the fraction: 0.5 becomes 128.
    /// The clamp keeps 1, which gives 255.5, at 255.
    /// </summary>
    static byte ToByte(float share) => (byte)Math.Clamp(share * 255 + 0.5f, 0, 255);

    void ChangeRotate(Vector2 delta)
    {
        var angles = m_CameraPivot.LocalAngles;
        // Brings the angle into the range around 0 before clamping. An angle of 350 means -10;
        // unconverted, it would be clamped to 80 and the view would jump.
        var pitch = angles.X % 360;
        if (pitch > 180)
            pitch -= 360;
        m_CameraPivot.LocalAngles = new Vector3(
            Math.Clamp(pitch - delta.Y * RotateCoeff, AngleMin, AngleMax),
            angles.Y + delta.X * RotateCoeff,
            0
        );
    }

    /// <summary>
    /// Reads only X, as the one number sets all axes alike.
    /// </summary>
    void ChangeScale(float delta) =>
        m_CameraPivot.LocalScale = new Vector3(Math.Clamp(m_CameraPivot.LocalScale.X + delta, ScaleMin, ScaleMax));

    /// <summary>
    /// The root moves against the finger, and 100 units of finger movement make 0.5 of shift.
    /// </summary>
    void ChangeTranslate(Vector2 delta)
    {
        var place = m_CameraRoot.LocalPosition;
        m_CameraRoot.LocalPosition = place with
        {
            X = Math.Clamp(place.X - delta.X * TranslateCoeff, TranslateMin, TranslateMax),
            Y = Math.Clamp(place.Y - delta.Y * TranslateCoeff, TranslateMin, TranslateMax),
        };
    }

    void ColorEffect(Color to)
    {
        if (m_Effect is null)
            return;
        // The alpha is set after the multiplication, so neither the shade nor the alpha of `to`
        // affects it.
        var color = (to * EffectShade) with { A = EffectAlpha };
        // Inactive objects must be included, because `SetColor` has switched the effect off by
        // now.
        foreach (var particles in m_Effect.GetAllInChildren<Particles>(inactiveToo: true))
            particles.Recipe.StartColorA = particles.Recipe.StartColorB = color;
        m_Effect.ActiveSelf = true;
    }
}
