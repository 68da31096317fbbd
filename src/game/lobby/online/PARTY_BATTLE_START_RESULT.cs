/*
 * Numbers the server's answers to a start request, which arrive as a single byte.
 */
namespace Game;

public enum PARTY_BATTLE_START_RESULT : byte
{
    PBSR_SUCCESS = 0,
    PBSR_NOT_HOST = 1,
    PBSR_NOT_ALL_READY = 2,
    PBSR_INVALID_MAP = 3,
    PBSR_INVALID_PARTY = 4,
}
