using LocalServers.Performers;

namespace Tests.LocalServers;

/// <summary>How lives are filmed.</summary>
public class CameraTests
{
    /// <summary>From the chin to the hair, beside a neighbour or alone. What she says stands below (`docs/look.md`), and buttons above.</summary>
    [Fact]
    public void Whoever_is_shown_has_her_face_above_the_words()
    {
        const int shots = 14,
            length = 6000;
        foreach (var x in (float[])[-.8f, 0, .8f])
        {
            Vector3[] marks = [new(x, 0, 0), new(x + .76f, 0, -.5f)];
            var camera = new CameraTable([.. Enumerable.Range(0, shots).Select(i => (i * length, "near 1"))], marks, 0);
            for (var time = 0; time < shots * length; time += length / 4)
            {
                var shot = camera.At(time);
                Assert.InRange(HeightOf(.98f, shot), 500, 640);
                Assert.InRange(HeightOf(1.46f, shot), 60, 400);
            }

            // On a screen of 1334, from its upper edge.
            float HeightOf(float height, Shot shot)
            {
                var ahead = Vector3.Normalize(shot.Target - shot.Position);
                var up = Vector3.Normalize(Vector3.UnitY - ahead.Y * ahead);
                var way = new Vector3(-x, height, 0) - shot.Position;
                var edge = MathF.Tan(shot.Angle * MathF.PI / 360);
                return 667 * (1 - Vector3.Dot(way, up) / Vector3.Dot(way, ahead) / edge);
            }
        }
    }
}
