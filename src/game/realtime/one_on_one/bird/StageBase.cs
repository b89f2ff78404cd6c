using System.Globalization;

namespace Brevant.Realtime.Bird;

/// <summary>The layout of a table as text: what stands on it, and where.</summary>
public class StageBase : Component
{
    [Serializable]
    public class StageData
    {
        public StringVector3 position,
            scale,
            rotate;
        public int type;
    }

    /// <summary>Three numbers as they are written.</summary>
    [Serializable]
    public class StringVector3
    {
        public string x = "0",
            y = "0",
            z = "0";

        public StringVector3() { }

        public StringVector3(Vector3 vector) => (x, y, z) = (Write(vector.X), Write(vector.Y), Write(vector.Z));

        /// <summary>There is no "-0".</summary>
        static string Write(float number) => number == 0 ? "0" : number.ToString(CultureInfo.InvariantCulture);

        public Vector3 ToVector3() => new(Read(x), Read(y), Read(z));

        static float Read(string number) => float.Parse(number, CultureInfo.InvariantCulture);
    }

    /// <summary>A list that is written as one record.</summary>
    [Serializable]
    public class Serialization<T>
    {
        public List<T> target = [];

        public List<T> ToList() => target;
    }
}
