/*
 * Holds named shader values in a flat array that is searched from the start. Setters go through
 * At, which finds or adds the entry and raises Version; ShaderProgram compares versions to skip
 * values it has already sent. Matrices and arrays lie in a vector array of their entry, which Room
 * reuses. The public getters go on to Defaults for a missing name, while TryFind looks only here,
 * so that its caller decides which set comes next.
 */
using System.Numerics;

namespace Engine;

/// <summary>Values and textures by name. Setting one allocates nothing after the first time. What was never set reads as the shader's default.</summary>
public sealed class ShaderValues
{
    /// <summary>
    /// Only the first `count` entries are in use, with no name twice; the rest is spare room.
    /// </summary>
    Entry[] entries = [];
    int count;

    /// <summary>Where reading goes on when a name was never set here.</summary>
    internal ShaderValues? Defaults { get; set; }

    /// <summary>Grows with each change.</summary>
    internal int Version { get; private set; }

    /// <summary>
    /// The number sits in X, so GetFloat also gives the first part of a vector.
    /// </summary>
    public void Set(NameId name, float value) => At(name, ValueKind.Number).Vector = new Vector4(value, 0, 0, 0);

    public void Set(NameId name, Vector4 value) => At(name, ValueKind.Vector).Vector = value;

    /// <summary>Converts the colour to linear; vectors are kept as they are.</summary>
    public void Set(NameId name, Color value)
    {
        ref var entry = ref At(name, ValueKind.Color);
        entry.Color = value;
        entry.Vector = value.Linear();
    }

    public void Set(NameId name, in Matrix4x4 value)
    {
        var rows = Room(ref At(name, ValueKind.Matrix), 4);
        rows[0] = new Vector4(value.M11, value.M12, value.M13, value.M14);
        rows[1] = new Vector4(value.M21, value.M22, value.M23, value.M24);
        rows[2] = new Vector4(value.M31, value.M32, value.M33, value.M34);
        rows[3] = new Vector4(value.M41, value.M42, value.M43, value.M44);
    }

    /// <summary>None reads as the shader's default.</summary>
    public void SetTexture(NameId name, Texture? value) => At(name, ValueKind.Texture).Texture = value;

    public void SetArray(NameId name, ReadOnlySpan<Vector4> values) =>
        values.CopyTo(Room(ref At(name, ValueKind.Array), values.Length));

    public float GetFloat(NameId name) => GetVector(name).X;

    /// <summary>
    /// An entry found here ends the search whatever its kind; with none in the whole chain of
    /// Defaults the result is zero.
    /// </summary>
    public Vector4 GetVector(NameId name) =>
        Find(name) is >= 0 and var at ? entries[at].Vector : Defaults?.GetVector(name) ?? default;

    public Color GetColor(NameId name)
    {
        var at = Find(name);
        if (at < 0)
            return Defaults?.GetColor(name) ?? default;
        // A colour comes back just as it was set; for other kinds the vector is taken as linear
        // and converted.
        return entries[at].Kind == ValueKind.Color ? entries[at].Color : Colors.FromLinear(entries[at].Vector);
    }

    public Texture? GetTexture(NameId name) =>
        Find(name) is >= 0 and var at ? entries[at].Texture : Defaults?.GetTexture(name);

    public void Clear()
    {
        // Drops the references to textures and vector arrays but keeps the entry array for the
        // next values.
        Array.Clear(entries, 0, count);
        count = 0;
        Version++;
    }

    /// <summary>
    /// A view of the live array, not a copy. Adding a name can move the entries to a new array, so
    /// don't keep it across a Set.
    /// </summary>
    internal ReadOnlySpan<Entry> Entries => entries.AsSpan(0, count);
    internal bool IsEmpty => count == 0;

    /// <summary>
    /// Makes the names and values equal to the other's; Defaults stays as it was.
    /// </summary>
    internal void CopyFrom(ShaderValues other)
    {
        if (entries.Length < other.count)
            Array.Resize(ref entries, other.count);
        for (var i = 0; i < other.count; i++)
        {
            // Kept aside because the next line copies the other's reference too. Sharing that
            // array would let a later Set here change the other's values.
            var room = entries[i].Vectors;
            entries[i] = other.entries[i];
            entries[i].Vectors = room;
            if (other.entries[i].Vectors is { } vectors)
                vectors.AsSpan(0, other.entries[i].Length).CopyTo(Room(ref entries[i], other.entries[i].Length));
        }
        // Going from 5 entries to 3 clears places 3 and 4, so that they hold on to no texture or
        // array.
        if (count > other.count)
            Array.Clear(entries, other.count, count - other.count);
        count = other.count;
        Version++;
    }

    internal bool TryFind(int name, out Entry found)
    {
        for (var i = 0; i < count; i++)
            if (entries[i].Name == name)
            {
                found = entries[i];
                return true;
            }
        found = default;
        return false;
    }

    int Find(NameId name)
    {
        for (var i = 0; i < count; i++)
            if (entries[i].Name == name.Id)
                return i;
        return -1;
    }

    /// <summary>
    /// Use the returned reference at once: a later call may resize the array and leave it pointing
    /// into the old one.
    /// </summary>
    ref Entry At(NameId name, ValueKind kind)
    {
        Version++;
        var at = Find(name);
        if (at < 0)
        {
            // Room grows 4, 8, 16 and so on, so adding a name seldom allocates.
            if (count == entries.Length)
                Array.Resize(ref entries, Math.Max(4, count * 2));
            at = count++;
            entries[at] = new Entry { Name = name.Id };
        }
        // A name may change its kind. The entry's other fields keep their contents, so a vector
        // array is there for reuse.
        entries[at].Kind = kind;
        return ref entries[at];
    }

    /// <summary>
    /// Gives an array of at least this length, whose contents may be old. After 8 vectors, setting
    /// 3 keeps the array of 8 and makes Length 3, so readers must go by Length.
    /// </summary>
    static Vector4[] Room(ref Entry entry, int length)
    {
        if (entry.Vectors is null || entry.Vectors.Length < length)
            entry.Vectors = new Vector4[length];
        entry.Length = length;
        return entry.Vectors;
    }

    internal enum ValueKind : byte
    {
        Number,
        Vector,
        Color,
        Matrix,
        Array,
        Texture,
    }

    internal struct Entry
    {
        public int Name;
        public ValueKind Kind;

        /// <summary>The value as shaders get it; a colour is linear here.</summary>
        public Vector4 Vector;
        public Color Color;
        public Texture? Texture;
        public Vector4[]? Vectors;
        public int Length;
    }
}
