/*
 * Turns each glTF animation into a Motion made of tracks, one for each moved value of a node. Read
 * picks a track by what a channel targets: rotation, position and scale go through Track, blend
 * shape weights through AddShapes. Every key ends up as a Vector4, whatever it holds, and is
 * mirrored where the change of handedness requires it.
 */
using System.Numerics;
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>The motions of a model. One of them is asked for as "Character/Model/10001:dance".</summary>
internal sealed class ModelMotions(IReadOnlyList<Motion> motions) : Asset
{
    /// <summary>
    /// Names must match exactly; the first of several equal ones wins, and null means there is
    /// none.
    /// </summary>
    public Motion? Find(string name) => motions.FirstOrDefault(motion => motion.AssetName == name);

    public static ModelMotions Read(ModelRoot model) => new([.. model.LogicalAnimations.Select(Read)]);

    static Motion Read(Animation animation)
    {
        List<MotionTrack> tracks = [];
        foreach (var channel in animation.Channels)
        {
            // Tracks find their target by node name, so a node without one gives "".
            var joint = channel.TargetNode?.Name ?? "";
            switch (channel.TargetNodePath)
            {
                case PropertyPath.rotation:
                    tracks.Add(
                        Track(
                            joint,
                            nameof(Transform.LocalRotation),
                            channel.GetRotationSampler().GetLinearKeys(),
                            turn => ModelFile.Mirrored(turn).AsVector4()
                        )
                    );
                    break;
                case PropertyPath.translation:
                    tracks.Add(
                        Track(
                            joint,
                            nameof(Transform.LocalPosition),
                            channel.GetTranslationSampler().GetLinearKeys(),
                            place => new Vector4(ModelFile.Mirrored(place), 0)
                        )
                    );
                    break;
                // Scale isn't mirrored: flipping x before and after scaling cancels out.
                case PropertyPath.scale:
                    tracks.Add(
                        Track(
                            joint,
                            nameof(Transform.LocalScale),
                            channel.GetScaleSampler().GetLinearKeys(),
                            size => new Vector4(size, 0)
                        )
                    );
                    break;
                // Without a mesh on the target there are no shapes to name, so such a channel is
                // left out.
                case PropertyPath.weights when channel.TargetNode?.Mesh is { } mesh:
                    AddShapes(tracks, joint, mesh, [.. channel.GetMorphSampler().GetLinearKeys()]);
                    break;
            }
        }
        // The speed comes from the animation's "extras", and is 0 where they don't give one.
        return new Motion(animation.Name ?? "", animation.Duration, tracks, [])
        {
            Loops = true,
            Speed = (float?)animation.Extras?["speed"] ?? 0,
        };
    }

    static MotionTrack Track<T>(
        string joint,
        string value,
        IEnumerable<(float Time, T Value)> keys,
        Func<T, Vector4> numbers
    )
    {
        (float Time, T Value)[] all = [.. keys];
        // The keys were copied to an array since times and values are taken in separate passes;
        // both must keep the same order.
        return new MotionTrack(
            new MovedThing(joint, nameof(Transform), value, IsJoint: true),
            [.. all.Select(key => key.Time)],
            [.. all.Select(key => numbers(key.Value))]
        );
    }

    static void AddShapes(
        List<MotionTrack> tracks,
        string holder,
        SharpGLTF.Schema2.Mesh mesh,
        (float Time, ArraySegment<float> Value)[] keys
    )
    {
        // One channel holds the weights of all shapes, so it is split into a track for each. The
        // first key tells how many there are, so at least one key is needed. Weights go from 0..1
        // to 0..100: 0.25 becomes 25, in all four numbers.
        for (var shape = 0; shape < keys[0].Value.Count; shape++)
            tracks.Add(
                new MotionTrack(
                    new MovedThing(holder, nameof(SkinnedRenderer), ModelFile.ShapeName(mesh, shape), IsJoint: true),
                    [.. keys.Select(key => key.Time)],
                    [.. keys.Select(key => new Vector4(key.Value[shape] * 100))]
                )
            );
    }
}
