/*
 * Decides at random whether a simulated network fault strikes. A Try method says yes when the
 * global switch and the config's own switch are on and a fresh random number falls below the rate.
 * It only answers: the delay or the loss itself is up to the caller. The TCP and UDP configs group
 * these with separate settings for sending and receiving.
 */
namespace Quorix.Vantu.Debugs;

/// <summary>The switch of all simulated faults. While it is off, no configuration has any effect.</summary>
public static class DebugFlag
{
    public static bool Enabled;
}

public static class DebugRandom
{
    public static double NextDouble() => Random.Shared.NextDouble();
}

/// <summary>Delays some operations for a random time.</summary>
public class RandomDelayConfig
{
    public bool Enabled;
    public double Rate = 1;
    public TimeSpan Min = TimeSpan.FromMilliseconds(30),
        Max = TimeSpan.FromMilliseconds(100);

    /// <summary>
    /// The random number is at least 0 and below 1, so a Rate of 1 hits each time and 0 never.
    /// </summary>
    public bool TryDelay() => DebugFlag.Enabled && Enabled && Rate > DebugRandom.NextDouble();

    /// <summary>
    /// With the defaults, a random 0.5 gives 30 + 70 * 0.5 = 65 ms.
    /// </summary>
    public TimeSpan GetDelayTime() => Min + (Max - Min) * DebugRandom.NextDouble();
}

/// <summary>Loses some datagrams.</summary>
public class RandomLossConfig
{
    public bool Enabled;
    public double SendLossRate = 0.1,
        ReceiveLossRate = 0.1;

    public bool TrySendLoss() => DebugFlag.Enabled && Enabled && SendLossRate > DebugRandom.NextDouble();

    public bool TryReceiveLoss() => DebugFlag.Enabled && Enabled && ReceiveLossRate > DebugRandom.NextDouble();
}

public class TcpDebugConfig
{
    public RandomDelayConfig SendDelay = new(),
        ReceiveDelay = new();
    public int WarningSendBufferSize = Constants.TcpDefaultWarningSendBufferSize,
        WarningReceiveBufferSize = Constants.TcpDefaultWarningReceiveBufferSize;
}

public class UdpDebugConfig
{
    public RandomLossConfig Loss = new();
    public RandomDelayConfig SendDelay = new(),
        ReceiveDelay = new();
}
