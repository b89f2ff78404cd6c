/// <summary>Notes for whoever places the probes of a stage's light: where they stand, how densely, and the shape that was drawn last. The running game doesn't read them.</summary>
public class LightProbeSetting : Component
{
    public int TabNo;
    public Vector3 Position;
    public Vector3 Scale = Vector3.One;
    public bool IsLanding;
    public float LandOffset;
    public (int X, int Y, int Z) ProbeCount = (1, 1, 1);
    public EditParam EditData = new();

    [Serializable]
    public class EditParam
    {
        public int SelectedShapeNo;
        public SphereParam SphereData = new();
        public BoxParam BoxData = new();
        public bool IsFoldLanding;
        public float LandingOffset;
    }

    [Serializable]
    public class SphereParam
    {
        public Vector3 Position;
        public float Range = 1;
    }

    [Serializable]
    public class BoxParam
    {
        public Vector3 Position;
        public Vector3 Size = Vector3.One;
    }
}
