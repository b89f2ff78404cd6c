/// <summary>How the audience's light sticks move: pictures of their places over time, which the sticks' shaders read.</summary>
public class PsylliumAnimationData : DataAsset
{
    /// <summary>
    /// `GetData` hands out these very instances, so a setter called on its result changes the
    /// asset's data for everyone who holds it.
    /// </summary>
    public AnimationData Idle = new(),
        Vertical = new(),
        Horizontal = new(),
        VerticalRotate = new();

    /// <summary>`FromBPM`: as fast as the song.</summary>
    public enum Speed
    {
        Fixed,
        FromBPM,
    }

    /// <summary>
    /// The `new()` of the asset's four fields runs the parameterless constructor, so each starts as
    /// `Fixed`, without textures and with lengths of 0.
    /// </summary>
    [Serializable]
    public class AnimationData(Speed speedMode)
    {
        public Speed m_SpeedMode = speedMode;
        public Texture? m_PenTexture;
        public float m_PenLength;
        public Texture? m_GlowTexture,
            m_GlowNormalTexture;
        public float m_GlowLength;

        public AnimationData()
            : this(Speed.Fixed) { }

        public Speed SpeedMode => m_SpeedMode;
        public Texture? PenTexture => m_PenTexture;
        public float PenLength => m_PenLength;
        public Texture? GlowTexture => m_GlowTexture;
        public Texture? GlowNormalTexture => m_GlowNormalTexture;
        public float GlowLength => m_GlowLength;

        public void SetSpeedMode(Speed mode) => m_SpeedMode = mode;

        /// <summary>
        /// Replaces the length along with the texture, so that no length of the previous picture
        /// stays behind; null leaves the pen without one.
        /// </summary>
        public void SetPen(Texture? texture, float length)
        {
            m_PenTexture = texture;
            m_PenLength = length;
        }

        /// <summary>
        /// Both glow pictures share one length, so they are replaced together. A null
        /// `normalTexture` clears the earlier one rather than keeping it.
        /// </summary>
        public void SetGlow(Texture? texture, Texture? normalTexture, float length)
        {
            m_GlowTexture = texture;
            m_GlowNormalTexture = normalTexture;
            m_GlowLength = length;
        }
    }

    /// <summary>Unknown types return `Idle`.</summary>
    public AnimationData GetData(Psyllium.AnimationType type) =>
        type switch
        {
            Psyllium.AnimationType.Vertical => Vertical,
            Psyllium.AnimationType.Horizontal => Horizontal,
            Psyllium.AnimationType.VerticalRotate => VerticalRotate,
            _ => Idle,
        };
}
