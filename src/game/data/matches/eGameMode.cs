namespace Game;

// The modes of play, by their key in the mode table.
public enum eGameMode
{
    None = 0,
    Training_Mode = 1,
    Rank_Team_DeathMatch_Mode = 2,
    Normal_Individual_DeathMatch_Mode = 3,
    Normal_Team_DeathMatch_Mode = 4,
    Normal_Team_Demolition_Mode = 5,
    Normal_Team_Sniper_Mode = 6,
    Normal_Individual_AI_Mode = 7,
    AI_Individual_DeathMatch_Mode = 8,
    AI_Team_DeathMatch_Mode = 9,
    Count = 10,
}
