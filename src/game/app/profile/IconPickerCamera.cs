/*
 * Lets the user pick a square part of a photo by moving and zooming an orthographic camera over
 * it. `Initialize` fits the photo into the target and starts a state machine with one state each
 * for no finger, one finger and two or more. `OnFrame` updates that machine, whose states call
 * `ApplyMove` and `ApplyZoom` while fingers move. Leaving a gesture starts a spring that brings
 * position and zoom back into the allowed range. The mouse wheel goes the same way without a
 * state.
 */
using Quorix;

namespace Brevant;

/// <summary>Looks at a photo that fingers move and zoom; when they let go, the view returns to where the square is filled.</summary>
public class IconPickerCamera : Component
{
    /// <summary>
    /// Zooms are divisors of `m_initSize`, so a greater zoom means a smaller camera size. Fingers
    /// may zoom in up to 10, but the spring then returns to 3.
    /// </summary>
    const float ZoomMin = 1,
        ZoomMax = 3,
        ZoomEditMax = 10;
    const float GestureSpeed = 200;

    /// <summary>Inches before a finger counts as moving.</summary>
    const float MoveThreshold = 0.01f;
    const float SpringSeconds = 0.4f;

    /// <summary>
    /// The values are touch counts, which `TouchState.Update` casts straight to this type, so they
    /// must not be renumbered.
    /// </summary>
    public enum Transition
    {
        Idle = 0,
        Drag = 1,
        Pinch = 2,
    }

    Camera m_Camera;
    Picture m_Photo;

    [NonSerialized]
    RenderTexture m_Target;

    [NonSerialized]
    StateManager<IconPickerCamera>? m_States;
    Tween? m_Spring;
    float m_trimArea,
        m_initSize,
        m_maxSize;

    public void Initialize(Texture photo, RenderTexture target)
    {
        m_Target = m_Camera.Target = target;
        // Half the target's height makes one unit of the scene as large as one target pixel at
        // zoom 1.
        m_initSize = m_Camera.OrthographicSize = target.Height * 0.5f;
        m_trimArea = Math.Min(target.Width, target.Height);
        // This is the smallest camera size, reached at the strongest zoom: 30 for a target 600
        // high.
        m_maxSize = m_initSize / ZoomEditMax;
        m_Photo.Texture = photo;
        // All of the photo is there at first, with dark bars where it is narrower than the square.
        m_Photo.Box.Size =
            new Vector2(photo.Width, photo.Height)
            * Math.Min((float)target.Width / photo.Width, (float)target.Height / photo.Height);
        SetupState();
    }

    /// <summary>Cuts out the square in the middle.</summary>
    public Texture GenerateTexture(int size) =>
        m_Target.Read(new Rect(m_Target.Width / 2 - size / 2, m_Target.Height / 2 - size / 2, size, size));

    protected override void OnFrame()
    {
        m_States?.Update();
        // A pinch without touches comes from the mouse wheel. No state ends afterwards, so the
        // spring has to be started here.
        if (InputManager.I.CurrentInfo is { TouchCount: 0, IsPinch: true } wheel)
        {
            StopSpring();
            // Multiplying by the present size makes a wheel step change the view by the same share
            // at each zoom.
            ApplyZoom(Input.MousePosition, wheel.GetDiffPinchDistance() * m_Camera.OrthographicSize);
            PlaySpringAnimation();
        }
    }

    void SetupState()
    {
        m_States = new StateManager<IconPickerCamera>(this);
        var (idle, drag, pinch) = (
            m_States.Add<TouchIdleState>(),
            m_States.Add<TouchDragState>(),
            m_States.Add<TouchPinchState>()
        );
        // Each state needs a way to both others, since fingers can be added or lifted in any
        // order.
        m_States.StrictTransition(idle, drag, Transition.Drag);
        m_States.StrictTransition(idle, pinch, Transition.Pinch);
        m_States.StrictTransition(drag, idle, Transition.Idle);
        m_States.StrictTransition(drag, pinch, Transition.Pinch);
        m_States.StrictTransition(pinch, idle, Transition.Idle);
        m_States.StrictTransition(pinch, drag, Transition.Drag);
        m_States.Start();
    }

    /// <summary>
    /// Scales the way by the zoom: at zoom 2 the camera size is half, so the camera goes half as
    /// far and the photo keeps pace on the screen.
    /// </summary>
    void ApplyMove(Vector2 way) =>
        m_Camera.Transform.LocalPosition += new Vector3(way * (m_Camera.OrthographicSize / m_initSize), 0);

    /// <summary>Zooms around `point`: the part of the photo below it stays there.</summary>
    void ApplyZoom(Vector2 point, float amount)
    {
        // Only zooming in is limited here. Zooming out past the start is allowed until the spring
        // pulls it back.
        var size = Math.Max(m_Camera.OrthographicSize + amount, m_maxSize);
        var place = m_Camera.Transform.LocalPosition;
        var half = new Vector2(m_Camera.OrthographicSize * m_Target.Width / m_Target.Height, m_Camera.OrthographicSize);
        // Turns the screen point into its offset from the middle of the view: the middle gives 0,
        // 0 and a corner gives plus or minus `half`.
        var under = (point / new Vector2(Screen.Width, Screen.Height) * 2 - Vector2.One) * half;
        m_Camera.Transform.LocalPosition = place + new Vector3(under * (-amount / size), 0);
        m_Camera.OrthographicSize = size;
    }

    void StopSpring() => m_Spring?.Kill();

    void PlaySpringAnimation()
    {
        // An earlier spring must end first, or two tweens would write the same camera.
        StopSpring();
        var (from, fromSize) = (m_Camera.Transform.LocalPosition, m_Camera.OrthographicSize);
        var size = Math.Clamp(fromSize, m_initSize / ZoomMax, m_initSize / ZoomMin);
        // How far the camera may be from the photo's middle at the final size. With a target of
        // 600 by 600 and a photo box of 600 by 300, zoom 3 gives a square of 200 and so 200
        // sideways and 50 up or down. At zoom 1 the height would give -150, which becomes 0, so
        // the photo is centred.
        var room = Vector2.Max((m_Photo.Box.Size - new Vector2(m_trimArea * size / m_initSize)) * 0.5f, Vector2.Zero);
        var goal = new Vector3(Math.Clamp(from.X, -room.X, room.X), Math.Clamp(from.Y, -room.Y, room.Y), from.Z);
        m_Spring = Tween.Value(0, 1, SpringSeconds, Show, this).Ease(Easing.OutQuart);

        void Show(float share)
        {
            m_Camera.Transform.LocalPosition = Vector3.Lerp(from, goal, share);
            m_Camera.OrthographicSize = float.Lerp(fromSize, size, share);
        }
    }

    /// <summary>
    /// Compares squares, which saves the root. At 300 points an inch the threshold is 3 points.
    /// </summary>
    static bool IsFar(Vector2 way) => (way / Screen.PointsPerInch).LengthSquared() >= MoveThreshold * MoveThreshold;

    /// <summary>
    /// Goes by inches, so a gesture works alike on dense and coarse screens: 40 points at 400 an
    /// inch are 0.1 inch, which gives 20.
    /// </summary>
    static Vector2 Speed(Vector2 way) => way / Screen.PointsPerInch * GestureSpeed;

    abstract class TouchState : State<IconPickerCamera>
    {
        protected abstract Transition Own { get; }
        /// <summary>
        /// True from the start of a gesture until the fingers have moved far enough to count.
        /// </summary>
        protected bool IsWait { get; set; }

        protected override void Update()
        {
            // Three or more touches count as two. `Gesture` runs only when the number fits the
            // state, so the drag can rely on one touch and the pinch on two.
            var wanted = (Transition)Math.Min(Input.Touches.Count, 2);
            if (wanted == Own)
                Gesture();
            else
                Manager.Dispatch(wanted);
        }

        protected virtual void Gesture() { }
    }

    sealed class TouchIdleState : TouchState
    {
        protected override Transition Own => Transition.Idle;
    }

    sealed class TouchDragState : TouchState
    {
        Vector2 Position;

        protected override Transition Own => Transition.Drag;

        protected override void Start()
        {
            IsWait = true;
            Position = Input.Touches[0].Position;
        }

        /// <summary>
        /// Runs also when a second finger turns the drag into a pinch; the spring then plays until
        /// the pinch passes its threshold.
        /// </summary>
        protected override void Finish() => Owner.PlaySpringAnimation();

        protected override void Gesture()
        {
            var position = Input.Touches[0].Position;
            if (IsWait)
            {
                // `Position` stays at the start while waiting, so slow movement adds up and passes
                // the threshold in the end.
                if (!IsFar(position - Position))
                    return;
                // The spring is stopped only now, so a mere tap doesn't leave the view halfway.
                Owner.StopSpring();
                IsWait = false;
            }
            else
                Owner.ApplyMove(Speed(Position - position));
            // Also set in the frame that passes the threshold, so the way covered until then is
            // dropped and the photo doesn't jump.
            Position = position;
        }
    }

    sealed class TouchPinchState : TouchState
    {
        Vector2 Position;
        float Distance;

        static Vector2 Middle => (Input.Touches[0].Position + Input.Touches[1].Position) / 2;
        static float Between => Vector2.Distance(Input.Touches[0].Position, Input.Touches[1].Position);

        protected override Transition Own => Transition.Pinch;

        protected override void Start() => (IsWait, Position, Distance) = (true, Middle, Between);

        protected override void Finish() => Owner.PlaySpringAnimation();

        protected override void Gesture()
        {
            var (position, distance) = (Middle, Between);
            if (IsWait)
            {
                // Either shifting or spreading the fingers is enough. The change of distance is
                // put into a vector just to reuse `IsFar`.
                if (!IsFar(position - Position) && !IsFar(new Vector2(distance - Distance, 0)))
                    return;
                Owner.StopSpring();
                IsWait = false;
            }
            else
            {
                Owner.ApplyMove(Speed(Position - position));
                // Spreading the fingers makes the amount negative, which shrinks the camera size
                // and so zooms in.
                Owner.ApplyZoom(position, Speed(new Vector2(Distance - distance, 0)).X);
            }
            Position = position;
            Distance = distance;
        }
    }
}
