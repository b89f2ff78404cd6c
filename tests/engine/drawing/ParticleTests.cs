/*
 * Checks that particles can be repeated, keep their distance from the camera and come to an end.
 * Draw renders a seeded stream in a fresh Studio and returns the pixels, so whole pictures can be
 * compared. The burst test needs no picture and counts in a BareEngine.
 */
namespace Tests.Engine.Drawing;

[Collection("engine")]
public class ParticleTests
{
    [Fact]
    public void The_same_seed_and_frames_give_the_same_picture()
    {
        byte[] first = Draw(seed: 5),
            again = Draw(seed: 5),
            other = Draw(seed: 6);
        Assert.Equal(first, again);
        Assert.NotEqual(first, other);
    }

    [Fact]
    public void None_comes_too_near_to_the_camera()
    {
        // The camera is 10 away from the origin, where the particles start: a clearance of 1
        // touches none of them, and one of 100 hides them all.
        byte[] all = Draw(seed: 5),
            far = Draw(seed: 5, clearance: 1),
            none = Draw(seed: 5, clearance: 100);
        Assert.NotEqual(all, none);
        Assert.Equal(all, far);
        // Each pixel is read as one number; a single distinct number means an empty picture.
        Assert.Single(none.Chunk(4).Select(pixel => BitConverter.ToInt32(pixel)).Distinct());
    }

    static byte[] Draw(uint seed, float clearance = 0)
    {
        using var studio = new Studio();
        var particles = new SceneObject("particles").Add<Particles>();
        particles.Seed = seed;
        particles.Recipe = new ParticleRecipe
        {
            Rate = 200,
            StartSpeed = (1, 2),
            StartSize = (.1f, .2f),
            FromSize = new(.2f),
            Clearance = clearance,
        };
        particles.Play();
        for (var i = 0; i < 20; i++)
            studio.Step();
        // Must fit the Studio's default size of 64 by 64, at four bytes a pixel.
        var pixels = new byte[64 * 64 * 4];
        Screen.Capture().ReadPixels(pixels);
        return pixels;
    }

    [Fact]
    public void A_short_burst_ends_and_says_so_once()
    {
        using var engine = new BareEngine();
        var particles = new SceneObject("particles").Add<Particles>();
        particles.Recipe = new ParticleRecipe
        {
            Seconds = .5f,
            Loops = false,
            Rate = 0,
            Bursts = [(0, 7)],
            Lifetime = (1, 1),
        };
        var stopped = 0;
        particles.Stopped += () => stopped++;
        // After 5 frames, about .08 seconds, the burst at time 0 has brought all 7.
        engine.Step(5);
        Assert.Equal(7, particles.Count);
        // At .75 seconds the half second of emitting is over, but the particles live for 1 second.
        // After 40 frames more, at about 1.4 seconds, none is left.
        engine.Step(40);
        Assert.True(particles.IsAlive());
        engine.Step(40);
        Assert.False(particles.IsAlive());
        Assert.Equal(1, stopped);
    }
}
