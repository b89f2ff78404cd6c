using Brevant;
using Engine;
using Figures;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>What one performer does in an act: where she is, her face, her mouth.</summary>
/// <param name="place">Where she stands at first, in metres to her left, up and forward.</param>
/// <param name="beatOf">The beat that a moment falls on.</param>
/// <param name="mouths">50 rows a second, in the order of the mouth's shapes; none when she is silent.</param>
sealed class Actor(int pellomaId, Evening evening, Vector3 place, Func<int, float> beatOf, float[][]? mouths)
{
    const int MouthStep = 20;

    /// <summary>Metres from the joint that turns her head up to its end.</summary>
    const float HeadHeight = .5f;

    readonly Score score = evening.Write();

    public int PellomaId => pellomaId;

    /// <summary>The files of her figure, with those costumes of the list that were made for her.</summary>
    public static string ModelOf(int pellomaId, int[] costumes) =>
        ModelCombine.ConvertCostumeFiles(
            $"{pellomaId}0001:{pellomaId}1001:{pellomaId}2001:{pellomaId}3001",
            [.. costumes.Where(costume => ModelCombine.ConvertPellomaId($"{costume}") == pellomaId)]
        );

    public PoseMediaData Pose(int time)
    {
        var turns = new Dictionary<string, Quaternion>();
        var hips = Evening.Body.Apply(score.At(beatOf(time)), turns) + place;
        var pose = new HumanPose();
        foreach (var (name, turn) in turns)
            if (HumanJoints.TryFind(name, out var joint))
                pose.Write(joint, Mirrored(turn));
        return new PoseMediaData
        {
            BodyPosition = new HalfVector3(-hips.X, hips.Y, hips.Z),
            BodyRotation = new HalfQuaternion(Mirrored(turns[Evening.Body.Hips])),
            Muscles = Array.ConvertAll(pose.Muscles, muscle => BitConverter.HalfToUInt16Bits((Half)muscle)),
        };
    }

    /// <summary>Where her head ends, however she leans.</summary>
    public Vector3 Head(int time)
    {
        var turns = new Dictionary<string, Quaternion>();
        var (body, skeleton) = (Evening.Body, Evening.Body.Skeleton);
        var top = body.Apply(score.At(beatOf(time)), turns) + place;
        var turn = turns[body.Hips];
        foreach (var (joint, _) in body.Chest.Concat(body.Head))
        {
            top += Vector3.Transform(skeleton.Offset(skeleton[joint]), turn);
            turn *= turns[joint];
        }
        top += Vector3.Transform(HeadHeight * Vector3.UnitY, turn);
        return top with { X = -top.X };
    }

    public LipSyncMediaData? Mouth(int time)
    {
        if (mouths is null || time / MouthStep >= mouths.Length)
            return null;
        var weights = mouths[time / MouthStep];
        return new LipSyncMediaData
        {
            WeightAa = weights[0] * 100,
            WeightE = weights[1] * 100,
            WeightIh = weights[2] * 100,
            WeightOh = weights[3] * 100,
            WeightO = weights[4] * 100,
        };
    }

    /// <summary>The facial expression for her current movement.</summary>
    public AnimatorMediaData Face(int time)
    {
        var beat = beatOf(time);
        var (_, move, _) = evening.Moves.LastOrDefault(move => move.Beat <= beat + .01f);
        return new AnimatorMediaData { StateName = move?.Mood is "" ? "Normal" : move?.Mood ?? "Smile" };
    }

    /// <summary>Figures are built with right-handed axes.</summary>
    static Quaternion Mirrored(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);
}
