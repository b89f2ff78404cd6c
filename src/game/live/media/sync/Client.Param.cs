namespace Dorne;

public sealed partial class Client
{
    /// <summary>`ToString` leaves out the key, since its text stands in errors.</summary>
    public sealed record Param(string Id, long ChannelID, string SecurityKey, string RemoteAddr, int RemotePort)
    {
        public int RelayTimeoutMSec { get; init; } = 30000;
        public int HbIntervalMSec { get; init; } = 3000;
        public float ConnectTimeoutSec { get; init; } = 3;

        /// <summary>Nothing depends on it; it only stands in errors.</summary>
        public int DisconnectThreadhold { get; init; } = 3;
        public int BufferSize { get; init; } = 2097152;
        public int AutoReconnectCount { get; init; } = 2;

        /// <summary>Milliseconds; below 1 for never.</summary>
        public int HeatbeatTimeout { get; init; } = -1;
        public int HbSequenceNo { get; init; }
        public Unfocus? UnfocusSetting { get; init; }

        /// <summary>Seconds without data, when the program comes back: fewer change nothing, more than the second mean joining anew.</summary>
        public sealed record Unfocus(float ChatteringTimer, float RejoinTimer)
        {
            public override string ToString() => $"chattering: {ChatteringTimer}, rejoin: {RejoinTimer}";
        }

        internal Connection.Param ToConnection() =>
            new(
                Id,
                ChannelID,
                SecurityKey,
                RemoteAddr,
                RemotePort,
                HbIntervalMSec,
                DisconnectThreadhold,
                HeatbeatTimeout,
                BufferSize,
                HbSequenceNo
            );

        public override string ToString() =>
            $"id: {Id}, channelId: {ChannelID}, addr: {RemoteAddr}, port: {RemotePort}, relayTimeoutMSec: {RelayTimeoutMSec}, "
            + $"hbInterval: {HbIntervalMSec}, disconnectThreadhold: {DisconnectThreadhold}, bufferSize: {BufferSize}, connectTimeoutSec: {ConnectTimeoutSec}, "
            + $"hearbeatTimeout: {HeatbeatTimeout}, hbSeqNo: {HbSequenceNo}, unfocusSetting: ({UnfocusSetting?.ToString() ?? "null"})";
    }
}
