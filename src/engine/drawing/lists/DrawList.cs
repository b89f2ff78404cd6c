/*
 * Collects what a camera sees in one picture, sorts it and sends it to the card in batches of
 * equal mesh and material. The order of calls is `Borrow`, the `Add` methods, `Prepare` once, then
 * the Draw methods, and at last `Release`, which empties the list for reuse. `Prepare` sorts the
 * keys, and `Gather` turns each run of like things into a batch, whose instance rows go into one
 * shared buffer. Solid batches come first, then faded ones, then the rest, and the Draw methods
 * work on ranges of that order.
 */
using System.Numerics;

namespace Engine;

/// <summary>The things of one picture: added in any order, then sorted as cameras promise, and drawn in as few calls as that allows.</summary>
internal sealed class DrawList
{
    /// <summary>
    /// Lists at rest keep their grown arrays, so later pictures needn't allocate them again.
    /// </summary>
    static readonly Stack<DrawList> Resting = [];

    readonly InstanceData instances = new();
    /// <summary>
    /// `things` stays in the order of addition; only `keys` is sorted, and `Added` in a key leads
    /// back to its thing.
    /// </summary>
    Thing[] things = new Thing[64];
    SortKey[] keys = new SortKey[64];
    Batch[] batches = new Batch[16];
    /// <summary>
    /// Ends of ranges in `batches`: solid ones lie before `solidBatches`, faded ones from there to
    /// `fadedBatches`, all others from there to `batchCount`.
    /// </summary>
    int batchCount,
        solidBatches,
        fadedBatches;
    Vector3 eye,
        ahead;
    bool byDepthAlone;

    public int Count { get; private set; }
    public bool HasSolids { get; private set; }

    /// <summary>Gives a list for things that a camera at this place sees. Give it back with `Release`.</summary>
    public static DrawList Borrow(Vector3 eye, Vector3 ahead, bool orthographic)
    {
        if (!Resting.TryPop(out var list))
            list = new DrawList();
        list.eye = eye;
        list.ahead = ahead;
        list.byDepthAlone = orthographic;
        return list;
    }

    public void Release()
    {
        // A resting list mustn't keep meshes and materials alive. This needs the old `Count`, so
        // it comes before the reset.
        Array.Clear(things, 0, Count);
        Count = batchCount = solidBatches = fadedBatches = 0;
        HasSolids = false;
        instances.Clear();
        Resting.Push(this);
    }

    /// <summary>`center` is the place by which the thing is sorted, `group` the key of its sorting group.</summary>
    public void Add(
        Mesh mesh,
        int part,
        Material material,
        ShaderValues? values,
        in Matrix4x4 place,
        Vector3 center,
        int layer = 0,
        int order = 0,
        SkinnedRenderer? skin = null,
        ulong group = 0
    )
    {
        var distance = DistanceOf(center);
        var queue = material.Queue;
        HasSolids |= material.IsSolid;
        // Solid things are keyed by material and mesh, so that like ones can meet in one batch;
        // the others by layer, order, queue and distance, since blending depends on their order.
        var key = material.IsSolid
            ? SortKey.Solid(queue, material.IsFaded, material.AssetId, mesh.AssetId, distance, Count)
            : KeyOf(SortKey.Turn(layer, order, queue, distance), group);
        // Empty values count as none, or they could keep the thing from joining a batch.
        if (values is { IsEmpty: true })
            values = null;
        Add(key) = new Thing
        {
            Mesh = mesh,
            Part = part,
            Material = material,
            Values = values,
            Place = place,
            Skin = skin,
            IsAlone = skin is not null || values is not null && !material.Shader.HasOnlyInstanceValues(values),
        };
    }

    /// <summary>One mesh at many places at once. An array among the values holds one for each place; `chosen` are the numbers of those that are drawn.</summary>
    public void AddMany(
        Mesh mesh,
        int part,
        Material material,
        ShaderValues? values,
        Matrix4x4[] places,
        int[] chosen,
        int count,
        Vector3 center,
        int layer = 0,
        int order = 0,
        ulong group = 0
    )
    {
        if (count == 0)
            return;
        // The first chosen place stands for all when `Gather` asks whether the batch is mirrored,
        // so the places should agree in that. Sorting goes by `center`.
        Add(mesh, part, material, values, places[chosen[0]], center, layer, order, group: group);
        // Taken only after `Add`, which may have moved the things to a larger array.
        ref var thing = ref things[Count - 1];
        thing.Places = places;
        thing.Chosen = chosen;
        thing.ChosenCount = count;
        thing.IsAlone = true;
    }

    public void Add(IDrawnInTurn turn, int layer, ulong group) =>
        Add(KeyOf(SortKey.Turn(layer, turn.SortingOrder, 3000, DistanceOf(turn.Position)), group)).Turn = turn;

    public ulong GroupKey(int layer, int order, Vector3 position) =>
        SortKey.Turn(layer, order, 3000, DistanceOf(position));

    /// <summary>
    /// An orthographic camera measures along its view direction alone. With the eye at the origin
    /// looking along z, the place (3, 0, 4) is 4 away for it and 5 for another camera.
    /// </summary>
    float DistanceOf(Vector3 place) => byDepthAlone ? Vector3.Dot(place - eye, ahead) : Vector3.Distance(place, eye);

    /// <summary>
    /// Within a group the group's key decides first, so its members stay together, and their own
    /// keys order them among themselves. A group of 0 means none.
    /// </summary>
    SortKey KeyOf(ulong own, ulong group) => group == 0 ? new SortKey(own, 0, Count) : new SortKey(group, own, Count);

    ref Thing Add(SortKey key)
    {
        if (Count == things.Length)
        {
            Array.Resize(ref things, Count * 2);
            Array.Resize(ref keys, Count * 2);
        }
        keys[Count] = key;
        return ref things[Count++];
    }

    /// <summary>Sorts, and gathers what can be drawn together. Call it after the last addition.</summary>
    public void Prepare(Shader? shaderForAll = null)
    {
        keys.AsSpan(0, Count).Sort();
        for (var i = 0; i < Count; )
            i = Gather(i, shaderForAll);
        // What near things hide needn't be painted.
        if (!byDepthAlone)
            batches.AsSpan(0, solidBatches).Sort(static (a, b) => (a.Turn, a.Offset).CompareTo((b.Turn, b.Offset)));
        if (instances.Count > 0)
            instances.Send();
    }

    int Gather(int first, Shader? shaderForAll)
    {
        ref var leader = ref things[keys[first].Added];
        if (batchCount == batches.Length)
            Array.Resize(ref batches, batchCount * 2);
        // Taken after the resize, since a reference into the old array would lose what is written.
        ref var batch = ref batches[batchCount++];
        batch = new Batch
        {
            Thing = keys[first].Added,
            Offset = instances.Count,
            Turn = keys[first].NearFirst,
        };
        if (leader.Turn is not null)
            return first + 1;
        // Each solid batch moves the end of its range on, which works only because the keys put
        // solid before faded and faded before the rest. Three solid, one faded and two other
        // batches give 3, 4 and 6 for `solidBatches`, `fadedBatches` and `batchCount`.
        if (leader.Material.IsSolid)
            fadedBatches = batchCount;
        if (leader.Material is { IsSolid: true, IsFaded: false })
            solidBatches = batchCount;
        // The rows are laid out for this shader's instance values, so drawing has to use the same
        // `shaderForAll` as `Prepare`.
        var shader = shaderForAll ?? leader.Material.Shader;
        batch.RowsEach = InstanceData.PlaceRows + shader.InstanceValues.Length;
        batch.IsMirrored = IsMirrored(leader.Place);
        if (leader.Places is not null)
        {
            WriteMany(leader, shader, batch.RowsEach);
            batch.Count = leader.ChosenCount;
            return first + 1;
        }
        // The leader is written first, then each follower while it joins. The rows lie without
        // gaps from `Offset` on, `RowsEach` for each thing.
        var next = first;
        do
        {
            ref var thing = ref things[keys[next++].Added];
            Write(instances.Add(batch.RowsEach), thing, shader);
            batch.Count++;
        } while (next < Count && Joins(things[keys[next].Added], leader, batch.IsMirrored));
        return next;
    }

    /// <summary>
    /// One draw call has one mesh part, one material and one render state. Mirroring belongs to
    /// that state, since it turns the winding of the triangles round.
    /// </summary>
    static bool Joins(in Thing thing, in Thing leader, bool mirrored) =>
        thing.Mesh == leader.Mesh
        && thing.Material == leader.Material
        && thing.Part == leader.Part
        && thing.Turn is null
        && !thing.IsAlone
        && !leader.IsAlone
        && IsMirrored(thing.Place) == mirrored;

    /// <summary>
    /// The determinant of the upper 3 by 3 part is negative when the place mirrors. Scaling by (-1,
    /// 1, 1) gives -1 and counts as mirrored; (-1, -1, 1) gives 1 and doesn't.
    /// </summary>
    static bool IsMirrored(in Matrix4x4 place) =>
        place.M11 * (place.M22 * place.M33 - place.M23 * place.M32)
            - place.M12 * (place.M21 * place.M33 - place.M23 * place.M31)
            + place.M13 * (place.M21 * place.M32 - place.M22 * place.M31)
        < 0;

    void WriteMany(in Thing thing, Shader shader, int rowsEach)
    {
        var all = instances.Add(rowsEach * thing.ChosenCount);
        for (var i = 0; i < thing.ChosenCount; i++)
            InstanceData.WritePlace(all[(i * rowsEach)..], thing.Places![thing.Chosen![i]]);
        ReadOnlySpan<int> names = shader.InstanceValues;
        for (var value = 0; value < names.Length; value++)
        {
            // Looked up once for all places. An array is then read by the place's own number, not
            // by its turn in `Chosen`: with `Chosen` 4 and 7, the second instance takes element 7.
            // Where the array is too short, the single vector serves.
            ShaderProgram.Find(names[value], thing.Values, thing.Material.Values, shader, out var found);
            for (var i = 0; i < thing.ChosenCount; i++)
                all[i * rowsEach + InstanceData.PlaceRows + value] =
                    found.Vectors is { } each && thing.Chosen![i] < found.Length ? each[thing.Chosen[i]] : found.Vector;
        }
    }

    static void Write(Span<Vector4> rows, in Thing thing, Shader shader)
    {
        InstanceData.WritePlace(rows, thing.Place);
        ReadOnlySpan<int> names = shader.InstanceValues;
        for (var i = 0; i < names.Length; i++)
            rows[InstanceData.PlaceRows + i] = ShaderProgram.Find(
                names[i],
                thing.Values,
                thing.Material.Values,
                shader,
                out var found
            )
                ? found.Vector
                : default;
    }

    /// <summary>What throws a shadow; faded things throw a thin one.</summary>
    public void DrawShadows() => Draw(0, fadedBatches, null, ProgramKind.Shadow, null);

    /// <summary>
    /// With a shader for all, faded things are drawn here along with the solid ones, and
    /// `DrawFaded` returns at once.
    /// </summary>
    public void DrawSolids(Camera camera, Shader? shaderForAll) =>
        Draw(0, shaderForAll is null ? solidBatches : fadedBatches, camera, ProgramKind.Plain, shaderForAll);

    /// <summary>Draws solid things that fade over all others. Their depth comes first: so one sees through them once, and neither their insides nor one another.</summary>
    public void DrawFaded(Camera camera, Shader? shaderForAll)
    {
        if (shaderForAll is not null || solidBatches == fadedBatches)
            return;
        Card.Gl.ColorMask(false, false, false, false);
        Draw(solidBatches, fadedBatches, camera, ProgramKind.Plain, null);
        // Opened again before the second round, which paints the colours; that round passes
        // `blends`, so the state is no longer applied as solid.
        Card.Gl.ColorMask(true, true, true, true);
        Draw(solidBatches, fadedBatches, camera, ProgramKind.Plain, null, blends: true);
    }

    public void DrawOthers(Camera camera, Shader? shaderForAll) =>
        Draw(fadedBatches, batchCount, camera, ProgramKind.Plain, shaderForAll);

    /// <summary>Draws one pass of everything.</summary>
    public void DrawPass(int pass)
    {
        // Takes a shader from each entry's material, so the list may hold only meshes here.
        for (var i = 0; i < batchCount; i++)
            Draw(
                batches[i],
                things[batches[i].Thing],
                things[batches[i].Thing].Material.Shader,
                pass,
                ProgramKind.Plain
            );
    }

    void Draw(int first, int end, Camera? camera, ProgramKind kind, Shader? shaderForAll, bool blends = false)
    {
        for (var i = first; i < end; i++)
        {
            ref var batch = ref batches[i];
            ref var thing = ref things[batch.Thing];
            // Such a thing needs the camera, which is null for shadows; but it lies beyond
            // `fadedBatches`, where `DrawShadows` stops.
            if (thing.Turn is not null)
            {
                thing.Turn.Draw(camera!);
                continue;
            }
            var shader = shaderForAll ?? thing.Material.Shader;
            var passes = kind.HasFlag(ProgramKind.Shadow) ? 1 : shader.Source.Passes.Count;
            for (var pass = 0; pass < passes; pass++)
                Draw(batch, thing, shader, pass, kind, blends);
        }
    }

    void Draw(in Batch batch, in Thing thing, Shader shader, int pass, ProgramKind kind, bool blends = false)
    {
        var mesh = thing.Mesh.OnCard();
        var isBent = thing.Skin is not null && mesh.HasWeights;
        if (isBent)
            kind |= ProgramKind.Skinned;
        if (!kind.HasFlag(ProgramKind.Shadow))
            kind |= Lighting.Kind;
        // No program for this pass and kind means that nothing is drawn.
        if (shader.Program(pass, kind, thing.Material.KeywordsFor(shader)) is not { } program)
            return;
        DrawState.Apply(program.Look, thing.Material.IsSolid && !blends, batch.IsMirrored);
        // Things that share a batch have their values in the instance rows already; only one that
        // is alone may bring values for the whole call.
        program.Use(thing.IsAlone ? thing.Values : null, thing.Material.Values, shader);
        if (isBent)
            thing.Skin!.Bend(program.Skin, mesh);
        mesh.Draw(thing.Mesh.Parts[thing.Part], instances.Buffer, batch.Offset, batch.RowsEach, batch.Count);
    }

    /// <summary>Either a mesh or something that draws by itself.</summary>
    struct Thing
    {
        public Mesh Mesh;
        public int Part;
        public Material Material;
        public ShaderValues? Values;
        public Matrix4x4 Place;
        public SkinnedRenderer? Skin;
        public IDrawnInTurn? Turn;
        public Matrix4x4[]? Places;
        public int[]? Chosen;
        public int ChosenCount;

        /// <summary>True when the entry needs a draw call of its own.</summary>
        public bool IsAlone;
    }

    /// <summary>Things that follow one another and are drawn in one call.</summary>
    struct Batch
    {
        /// <summary>
        /// `Thing` is the index of the leader, and `Offset` the batch's first row in `instances`.
        /// As each batch knows its own rows, batches can be reordered after the rows are written.
        /// </summary>
        public int Thing,
            Count,
            Offset,
            RowsEach;
        public bool IsMirrored;

        /// <summary>Solid ones are drawn in this order.</summary>
        public ulong Turn;
    }
}
