/// How the audience's light sticks move: pictures of their places over time, which the sticks' shaders read.
public class PsylliumAnimationData : DataAsset
{
    public AnimationData Idle = new(), Vertical = new(), Horizontal = new(), VerticalRotate = new();

    /// `FromBPM`: as fast as the song.
    public enum Speed { Fixed, FromBPM }

    [Serializable]
    public class AnimationData
    {
        public Speed m_SpeedMode;
        public Texture? m_PenTexture;
        public float m_PenLength;
        public Texture? m_GlowTexture, m_GlowNormalTexture;
        public float m_GlowLength;

        public Speed SpeedMode => m_SpeedMode;
        public Texture? PenTexture => m_PenTexture;
        public float PenLength => m_PenLength;
        public Texture? GlowTexture => m_GlowTexture;
        public Texture? GlowNormalTexture => m_GlowNormalTexture;
        public float GlowLength => m_GlowLength;
    }

    /// By the number that the live sends; an unknown one is at rest.
    public AnimationData GetData(int type) => type switch { 1 => Vertical, 2 => Horizontal, 3 => VerticalRotate, _ => Idle };
}
