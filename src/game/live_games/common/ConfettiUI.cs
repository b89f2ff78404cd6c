/*
 * Keeps a pool of paper strips that is filled on the first enabling and thrown anew on each later
 * one. OnEnabled gives every strip a place, speed and spin in m_Strips, and OnFrame moves them on
 * from there and writes the result to their boxes. Strips that have fallen are not destroyed but
 * wait for the next burst.
 */
namespace Brevant.Live.Service;

/// <summary>Paper strips that burst up over a win and flutter down, each time that it is shown.</summary>
public class ConfettiUI : Component
{
    const float Gravity = 900,
        Drag = 1.6f;

    public int Count = 44;
    public Color[] Colors = [];
    Image m_Strip;

    [NonSerialized]
    Strip[] m_Strips = [];

    struct Strip
    {
        public Box Box;
        public Vector2 Place,
            Speed;
        public float Turn,
            Spin;
    }

    protected override void OnEnabled()
    {
        if (m_Strips.Length == 0)
            m_Strips = new Strip[Count];
        for (var i = 0; i < m_Strips.Length; i++)
        {
            // Taken by ref, since Strip is a struct: a copy would lose what is written to it.
            ref var strip = ref m_Strips[i];
            if (!strip.Box.Exists())
            {
                var image = m_Strip.Copy(Transform);
                // The colours repeat in order, so at least one must be set.
                image.Color = Colors[i % Colors.Length];
                strip.Box = (Box)image.Transform;
            }
            // Half of them from each side, towards the middle.
            var side = i % 2 * 2 - 1;
            strip.Place = new Vector2(side * 340, -80);
            strip.Speed = new Vector2(-side * Dice.Range(80f, 900), Dice.Range(700f, 1700));
            strip.Spin = Dice.Range(-9f, 9);
        }
    }

    protected override void OnFrame()
    {
        var time = Clock.Delta;
        for (var i = 0; i < m_Strips.Length; i++)
        {
            ref var strip = ref m_Strips[i];
            // The exponential makes the drag depend on time and not on the number of frames.
            // Together with gravity the fall settles near 900 / 1.6, about 560 units a second.
            strip.Speed = strip.Speed * MathF.Exp(-Drag * time) - new Vector2(0, Gravity * time);
            strip.Place += strip.Speed * time;
            strip.Turn += strip.Spin * time;
            strip.Box.Anchored = strip.Place;
            // They turn over as they fall.
            strip.Box.LocalScale = new Vector3(1, MathF.Cos(strip.Turn * 1.7f), 1);
            strip.Box.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, strip.Turn);
        }
    }
}
