/*
 * Puts a mesh that stands still into the solver's tree as one proxy and tests its triangles one by
 * one. Each query first takes its box or ray into mesh space and lets MeshTree collect candidates
 * in Near, then builds a TriangleSide in world space for each and tests it exactly. Only
 * ClosestPoint goes through the whole mesh. The place is fixed when the solid is made, so a mesh
 * that moves needs a new one.
 */
using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A whole mesh as one thing in the solver's tree. What lies on it is found when boxes touch. Its triangles stop what comes from their front.</summary>
internal sealed class MeshSolid : IDynamicTreeProxy, ISolid
{
    /// <summary>
    /// Shared by all mesh solids and refilled by each query, so a loop over it must not start
    /// another query, not even on another solid.
    /// </summary>
    static readonly List<int> Near = [];

    readonly MeshTree tree;
    readonly RigidBody ground;
    readonly Matrix4x4 place,
        back;

    /// <summary>One for each triangle, as the solver wants it.</summary>
    readonly ulong firstId;

    public MeshSolid(Collider collider, MeshTree tree, RigidBody ground, in Matrix4x4 place)
    {
        Collider = collider;
        this.tree = tree;
        this.ground = ground;
        this.place = place;
        // MeshCollider makes no solid when the determinant is almost 0, so there is an inverse
        // here.
        Matrix4x4.Invert(place, out back);
        // Reserves a run of ids so that triangle n has firstId + n. The solver can then tell the
        // contacts of one triangle from those of its neighbours.
        firstId = World.RequestId(tree.Count + 1).Item1;
        Bounds = new Bounds((tree.Minimum + tree.Maximum) / 2, tree.Maximum - tree.Minimum).Moved(place);
    }

    public Collider Collider { get; }
    public Bounds Bounds { get; }
    public int SetIndex { get; set; } = -1;
    public int NodePtr { get; set; }
    public JVector Velocity => default;
    public JBoundingBox WorldBoundingBox => new(Bounds.Minimum, Bounds.Maximum);

    /// <summary>Lets a body's shape lie on it.</summary>
    public void Touch(ColliderShape shape)
    {
        var body = shape.RigidBody;
        FindNear(shape.WorldBoundingBox.Min, shape.WorldBoundingBox.Max);
        foreach (var triangle in Near)
        {
            // The corners are already in world space, which is why the triangle's rotation and
            // position are given as identity and zero below. A contact counts only if its normal
            // leaves through the front, so a shape isn't pushed out at the back.
            var side = new TriangleSide(this, triangle);
            if (
                NarrowPhase.MprEpa(
                    side,
                    shape,
                    JQuaternion.Identity,
                    body.Orientation,
                    JVector.Zero,
                    body.Position,
                    out var onMesh,
                    out var onShape,
                    out var normal,
                    out _
                )
                && Vector3.Dot(normal, side.Normal) > 0
            )
                PhysicsWorld.World.RegisterContact(
                    SurfaceMixer.Mix(firstId + (ulong)triangle, shape.ShapeId, ground, body, Collider, shape.Collider),
                    onMesh,
                    onShape,
                    normal
                );
        }
    }

    /// <summary>
    /// Looks at each triangle, so its cost grows with the whole mesh. Without triangles the answer
    /// is the center of the bounds.
    /// </summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        var closest = Bounds.Center;
        var least = float.PositiveInfinity;
        for (var triangle = 0; triangle < tree.Count; triangle++)
        {
            var candidate = new TriangleSide(this, triangle).ClosestPoint(point);
            if (Vector3.DistanceSquared(candidate, point) is var distance && distance < least)
            {
                closest = candidate;
                least = distance;
            }
        }
        return closest;
    }

    public Hit? Ray(Vector3 from, Vector3 direction, float distance)
    {
        distance = MathF.Min(distance, PhysicsWorld.Reach);
        // The direction keeps the length that the inverse gives it, so that distances mean the
        // same in both spaces. With a mesh scaled by 2 it has length 0.5, and after 10 of it the
        // ray is 5 further in the mesh, which is 10 in the world.
        tree.FindAlong(Vector3.Transform(from, back), Vector3.TransformNormal(direction, back), distance, Near);
        Hit? nearest = null;
        foreach (var triangle in Near)
        {
            var side = new TriangleSide(this, triangle);
            if (side.Meets(from, direction) is { } found && found <= distance)
            {
                nearest = new Hit(Collider, from + direction * found, side.Normal, found, tree.NumberOf(triangle));
                // Shortening the ray to each hit leaves the nearest one at the end, in whatever
                // order the candidates come.
                distance = found;
            }
        }
        return nearest;
    }

    public Hit? Sweep<T>(in T shape, JQuaternion rotation, JVector from, JVector direction, float distance)
        where T : ISupportMappable
    {
        distance = MathF.Min(distance, PhysicsWorld.Reach);
        var moved = Queries.BoundsOf(shape, rotation, from);
        var end = (Vector3)direction * distance;
        // Covers the whole way. The end may lie on the lower side: a box from 0 to 1 that moves by
        // -5 gives -5 to 1.
        FindNear(Vector3.Min(moved.Minimum, moved.Minimum + end), Vector3.Max(moved.Maximum, moved.Maximum + end));
        Hit? nearest = null;
        foreach (var triangle in Near)
        {
            var side = new TriangleSide(this, triangle);
            // A triangle whose front doesn't face the movement is passed through, and so is one
            // that is met later than the best so far.
            if (
                Vector3.Dot(side.Normal, direction) >= 0
                || !NarrowPhase.Sweep(
                    shape,
                    side,
                    rotation,
                    JQuaternion.Identity,
                    from,
                    JVector.Zero,
                    direction,
                    JVector.Zero,
                    out _,
                    out var point,
                    out var normal,
                    out var found
                )
                || found > distance
            )
                continue;
            distance = found;
            // A shape that already touches at the start has no point of first contact, so its own
            // start and the reversed direction stand in. Otherwise the normal is turned round to
            // face the asker.
            nearest =
                found <= 0
                    ? new Hit(Collider, from, -(Vector3)direction, 0, tree.NumberOf(triangle))
                    : new Hit(Collider, point, -((Vector3)normal).Unit(), found, tree.NumberOf(triangle));
        }
        return nearest;
    }

    /// <summary>
    /// Unlike the ray and the sweep, this takes both sides of a triangle, and stops at the first
    /// that is met.
    /// </summary>
    public bool Overlaps<T>(in T shape, JQuaternion rotation, JVector position)
        where T : ISupportMappable
    {
        var box = Queries.BoundsOf(shape, rotation, position);
        FindNear(box.Minimum, box.Maximum);
        foreach (var triangle in Near)
            if (
                NarrowPhase.Overlap(
                    new TriangleSide(this, triangle),
                    shape,
                    JQuaternion.Identity,
                    rotation,
                    JVector.Zero,
                    position
                )
            )
                return true;
        return false;
    }

    void FindNear(Vector3 minimum, Vector3 maximum)
    {
        // The box around the turned box may be larger than what was asked for, so Near can hold
        // triangles that don't touch. Callers must test each one.
        var seen = Bounds.Between(minimum, maximum).Moved(back);
        tree.Find(seen.Minimum, seen.Maximum, Near);
    }

    /// <summary>One triangle where it stands in the world.</summary>
    readonly struct TriangleSide : ISupportMappable
    {
        readonly Vector3 a,
            b,
            c;

        public TriangleSide(MeshSolid mesh, int triangle)
        {
            (a, b, c) = mesh.tree[triangle];
            a = Vector3.Transform(a, mesh.place);
            b = Vector3.Transform(b, mesh.place);
            c = Vector3.Transform(c, mesh.place);
            Normal = Vector3.Cross(b - a, c - a).Unit();
            // A mirrored mesh reverses the order of its corners. Scaled by -1 along X, the corners
            // (0,0,0), (1,0,0), (0,1,0) give a cross product along -Z, though their front still
            // looks along +Z.
            if (mesh.place.GetDeterminant() < 0)
                Normal = -Normal;
        }

        public Vector3 Normal { get; }

        public void SupportMap(in JVector direction, out JVector result)
        {
            // The solver asks for the point that lies farthest in a direction, and for a triangle
            // that is always one of its corners.
            float alongA = Vector3.Dot(direction, a),
                alongB = Vector3.Dot(direction, b),
                alongC = Vector3.Dot(direction, c);
            result =
                alongA >= alongB && alongA >= alongC ? a
                : alongB >= alongC ? b
                : c;
        }

        public void GetCenter(out JVector point) => point = (a + b + c) / 3;

        /// <summary>How far a ray goes until it meets its front, or null.</summary>
        public float? Meets(Vector3 from, Vector3 direction)
        {
            var against = Vector3.Dot(direction, Normal);
            if (against >= 0)
                return null;
            // The distance to the plane: from 5 above it and straight down, it is -5 / -1 = 5. A
            // negative result means that the plane lies behind the start.
            var distance = Vector3.Dot(a - from, Normal) / against;
            return distance >= 0 && Holds(from + direction * distance, Seam) ? distance : null;
        }

        /// <summary>A ray that meets the edge between two triangles must not slip through.</summary>
        const float Seam = 0.001f;

        /// <summary>Takes points in its plane; `reach` is how far beside it one may lie.</summary>
        bool Holds(Vector3 point, float reach = 0)
        {
            // The values below are an edge's length times the distance from it, so the reach needs
            // a length too. With edges of 3 and 4, 0.001 becomes 0.007, which allows about 0.0023
            // beside the edge of length 3.
            if (reach > 0)
                reach *= (b - a).Length() + (c - b).Length();
            var one = Vector3.Dot(Vector3.Cross(b - a, point - a), Normal);
            var two = Vector3.Dot(Vector3.Cross(c - b, point - b), Normal);
            var three = Vector3.Dot(Vector3.Cross(a - c, point - c), Normal);
            // Inside, all three have the same sign. It is negative when Normal was reversed for a
            // mirrored mesh, hence the second half.
            return one >= -reach && two >= -reach && three >= -reach || one <= reach && two <= reach && three <= reach;
        }

        public Vector3 ClosestPoint(Vector3 point)
        {
            // Drops the point onto the plane. If it lands outside the triangle, the nearest point
            // must lie on an edge.
            var flat = point - Normal * Vector3.Dot(point - a, Normal);
            if (Holds(flat))
                return flat;
            Vector3 one = OnEdge(a, b, point),
                two = OnEdge(b, c, point),
                three = OnEdge(c, a, point);
            float first = Vector3.DistanceSquared(one, point),
                second = Vector3.DistanceSquared(two, point),
                third = Vector3.DistanceSquared(three, point);
            return first <= second && first <= third ? one
                : second <= third ? two
                : three;
        }

        static Vector3 OnEdge(Vector3 from, Vector3 to, Vector3 point)
        {
            var way = to - from;
            var length = way.LengthSquared();
            // The clamp keeps the point between the two ends, and an edge without length would
            // divide by 0.
            return length == 0 ? from : from + way * Math.Clamp(Vector3.Dot(point - from, way) / length, 0, 1);
        }
    }
}
