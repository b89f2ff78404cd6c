using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What the end of a part of the story brings. After the last one there is no next.</summary>
sealed record StoryEnd(CommonItem[] Reward, KizunaPointUp Bond, CommonItem[] BondReward, MainEpisode? Next);
